/*
 * Tells the job system how long the site takes and whether it has work. Each material entry has a
 * needed, a delivered (count) and a processed amount; the work time covers what is delivered but
 * not processed. UpdateWorkTime switches the processed amounts as work starts or stops, and HasJob
 * and VisualizeCause say why nobody can work yet.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

// The site as a place of work: its time follows from the materials that were brought.
public partial class ConstructionDataProvider : IJobProvider
{
    public override IWorkingPlaceTemplate WorkingPlaceTemplate => Template;

    public override IWorkingPlaceData WorkingPlaceData => Data;

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.CONSTRUCTION;

    public override PathNetwork.PathGroups AllowedPathGroups =>
        PathNetwork.PathGroups.UnassignedDudes | PathNetwork.PathGroups.Enclosure | PathNetwork.PathGroups.EnclosureEntrance;

    public override WorkingPlaceResultType ResultType => WorkingPlaceResultType.None;

    public override int MaxWorkers => 4;

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => ["build_icon"];

    /// <summary>
    /// A plan of 600 seconds with 20 pieces gives 30 seconds each; the lower bound of 1 avoids a
    /// division by zero for a plan without materials.
    /// </summary>
    public float GetTimePerResource() => (float)Template.ConstructionTime / Math.Max(1, Template.Resources?.Sum(resource => resource.Count) ?? 0);

    // Multiplied first: all materials together take the plan's time to the second, as on the server.
    public override float GetWorkDuration() =>
        (float)((double)Template.ConstructionTime * Data.Resources.Sum(entry => entry.count - entry.processed) / Math.Max(1, Data.Resources.Sum(entry => entry.needed)));

    public override void UpdateWorkTime(float workBonus)
    {
        base.UpdateWorkTime(workBonus);
        // With workers, all that was delivered is marked as processed, so GetWorkDuration then
        // counts only later deliveries. Without a bonus the marks are dropped and the delivered
        // material counts as open work again.
        if (workBonus > 0)
            SetResourcesProcessed();
        else
            SetResourcesUnprocessed();
    }

    public void SetResourcesProcessed() => Data.Resources.ForEach(entry => entry.processed = entry.count);

    public void SetResourcesUnprocessed() => Data.Resources.ForEach(entry => entry.processed = 0);

    public bool IsResourceNeeded(IProductTemplate product) => GetNeededProductAmount(product) > 0;

    /// <summary>
    /// A product that the site does not list gives 0, so it is not needed.
    /// </summary>
    public int GetNeededProductAmount(IProductTemplate product) =>
        Data.Resources.Find(entry => entry.product_id == product.Id) is { } entry ? entry.needed - entry.count : 0;

    /// <summary>
    /// The order matters: missing materials are reported before a site that is not yet delivered,
    /// and only then is the remaining work looked at.
    /// </summary>
    public virtual HasJobResultType HasJob(IEnumerable<ActivityType> jobType) =>
        Constructions.GetMissingProducts(Data).Any() ? ConstructionHasJobType.ResourcesMissing
        : !Data.IsDelivered ? ConstructionHasJobType.NotYetStarted
        : Data.HasWorkLeft ? HasJobResultType.Accept
        : HasJobResultType.None;

    /// <summary>
    /// Returns false for causes other than these two, which leaves them unshown here.
    /// </summary>
    public virtual bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus)
    {
        var isMissing = cause == ConstructionHasJobType.ResourcesMissing;
        if (!isMissing && cause != ConstructionHasJobType.NotYetStarted)
            return false;
        PlannedWork.TellWhatItAwaits(Owner, isMissing, bus);
        if (isMissing)
            ShowIngameInfo();
        return true;
    }
}

/*
 * Takes a villager from walking to working and back out again. On arrival Assign asks CouldAccept,
 * then shows a refusal, requests payment for an option that costs crystals, or executes
 * AssignEmployeeCommand. RegisterEmployee and DeregisterEmployee keep _assigned, whose summed
 * bonus goes to the place's UpdateWorkTime and so moves the completion time. Villagers on the way
 * are kept apart in _walking, which takes up no place among MaxWorkers and only feeds
 * IsWorkerWalking.
 */
using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Stands beside a working place in its entity: admits villagers, knows who works there or is on the way, and times the work anew as they come and go.</summary>
public partial class WorkingPlaceAssignmentModule(
    IWorkingPlace workingPlace, IJobProvider? jobProvider, PathNetwork pathNetwork, string workerActivity, IMessageBus messageBus, IFoodManager foodManager)
    : IWorkingPlaceAssignment, IPinActionHandler
{
    private const int HuntingDistance = 5;

    private static readonly Color _red = new(240, 72, 56);

    private readonly List<EmployeeDataProvider> _assigned = [];
    private readonly List<EmployeeDataProvider> _walking = [];

    public virtual GameEntity Owner { get; set; } = null!;

    public IWorkingPlace WorkingPlace => workingPlace;

    public WorkingPlaceType WorkingPlaceType => workingPlace.WorkingPlaceType;

    public string WorkingPlaceId => workingPlace.WorkingPlaceId;

    public string WorkerActivity { get; set; } = workerActivity;

    /// <summary>
    /// A copy, so a caller can go through it while villagers are registered or removed.
    /// </summary>
    public EmployeeDataProvider[] CurrentAssignedEmployees => [.. _assigned];

    public bool HasWalkingEmployees => _walking.Count > 0;

    public virtual PathNetwork.PathGroups AllowedPathGroups => workingPlace.AllowedPathGroups;

    public virtual WorkingPlaceResultType ResultType => workingPlace.ResultType;

    /// <summary>None while nobody works.</summary>
    private long? RemainingSeconds => workingPlace.WorkingPlaceData?.CompletionTime?.GetRemainingSeconds();

    public virtual void RegisterWalkingWorker(EmployeeDataProvider employee)
    {
        _walking.Add(employee);
        workingPlace.IsWorkerWalking = true;
    }

    public virtual void DeRegisterWalkingWorker(EmployeeDataProvider employee)
    {
        _walking.Remove(employee);
        // Stays true while somebody else is still on the way.
        workingPlace.IsWorkerWalking = HasWalkingEmployees;
    }

    public virtual Cell? GetWorkingCell(Cell start)
    {
        // A hunter keeps its distance from the animal, and the search for clear cells below is not
        // applied.
        if (WorkingPlaceType == WorkingPlaceType.ANIMAL_HUNT)
            return Owner.Spatial.Cell.GetNearestSurroundingCell(HuntingDistance, HuntingDistance, start);
        var covered = Owner.Spatial.OccupiedCells;
        // A place at the edge of the map has border cells with negative coordinates, which are
        // dropped before the network is asked about them.
        var border = (WorkingPlaceType == WorkingPlaceType.MATERIAL_SUPPLIER ? covered.GetInnerBorderCells() : covered.GetBorderCells())
            .Where(cell => cell is { X: >= 0, Y: >= 0 }).ToArray();
        // The cells that the network offers instead are tried only when no border cell is clear.
        return Nearest(border.Where(cell => pathNetwork.IsCellClear(cell, AllowedPathGroups)))
            ?? Nearest(border.Select(cell => pathNetwork.GetNextFreeCell(cell, AllowedPathGroups)));

        // Distance is counted along the axes: from (2, 3) to (5, 1) it is 3 + 2 = 5.
        Cell? Nearest(IEnumerable<Cell> cells) => cells.MinBy(cell => Math.Abs(cell.X - start.X) + Math.Abs(cell.Y - start.Y));
    }

    /// <summary>
    /// The order of the checks decides which cause the player is told when several apply: death, a
    /// full place, then age, tools and food.
    /// </summary>
    public virtual HasJobResultType CouldAccept(EmployeeDataProvider employee)
    {
        if (employee.Owner.GetModule<EmployeeDeathModule>() is { } death && (death.IsAnnounced || death.CheckDeath(false)))
            return HasJobResultType.EmployeeDead;
        if (_assigned.Count >= workingPlace.MaxWorkers)
            return HasJobResultType.TooManyWorkers;
        var offered = employee.Employee.GetActivityTypes().ToArray();
        // Where the provider has no work at all, age, tools and food are not looked at, so the
        // player is not told of a lack that does not matter.
        if (jobProvider?.HasJob(offered) == HasJobResultType.None)
            return HasJobResultType.None;
        // A lack under the template's rules goes before the provider's own answer. Without a
        // provider and without a lack the result is None, not Accept, and Assign lets that
        // through.
        return FindLack(employee.Employee, offered) ?? jobProvider?.HasJob(offered) ?? HasJobResultType.None;
    }

    /// <summary>The villager has arrived. Much may have changed on the way, so it is asked again.</summary>
    public virtual void Assign(EmployeeDataProvider employee)
    {
        var cause = CouldAccept(employee);
        // A stage that is only planned, a circle that is busy and an animal that is tame have their rules of work, but no work.
        if (cause == HasJobResultType.None && jobProvider != null)
            return;
        if (cause != HasJobResultType.Accept && cause != HasJobResultType.None)
        {
            VisualizeCause(cause, employee);
        }
        else if (employee.SelectedOption is { Premuim: > 0 } option)
        {
            // Nothing is assigned in this branch; the request carries the module and the villager
            // along.
            var payment = ServiceLocator.Get<IPaymentManager>();
            payment.ExecuteRequest(new PremiumWorkingOptionRequest(this, employee, payment.GetBuyOption(WorkingOption.PremiumKey(option.Option))));
        }
        else if (workingPlace.WorkingPlaceTemplate != null && (RemainingSeconds != 0 || WorkingPlaceType == WorkingPlaceType.ANIMAL_HUNT))
        {
            // RemainingSeconds is null before the first worker and 0 once the result waits, so
            // villagers can start or join work but not enter a finished place. Only a hunt is let
            // through at 0.
            new AssignEmployeeCommand(this, employee).Execute();
            workingPlace.PlayStateEffect();
        }
    }

    public void RegisterEmployee(EmployeeDataProvider employee, bool update)
    {
        _assigned.Add(employee);
        // For a villager who was here when the park was loaded only the list changes; option, time
        // and food stay as they are.
        if (!update)
            return;
        // Must come before UpdateWorkTime, which reads the option when it starts the clock. Only
        // the first worker chooses; those who join later work under the same option.
        if (_assigned.Count == 1)
            workingPlace.WorkingPlaceData?.WorkingOption = employee.SelectedOption?.Option;
        workingPlace.UpdateWorkTime(CalcWorkBonus());
        // Food is taken for each worker who starts, not once for the job. A need of 0 neither
        // touches the bar nor shows a text.
        if (workingPlace.GetNeededFood() is >= 1 and var food)
        {
            foodManager.UpdateFood(new AssignmentFoodUpdate { CurrentFood = foodManager.CurrentFood - food });
            ShowText("-" + food, IconUtils.GetIcon(VOEmployee.ICON_FOOD_NEEDED));
        }
    }

    public void DeregisterEmployee(EmployeeDataProvider employee)
    {
        _assigned.Remove(employee);
        // Only a running clock is changed. At 0 the completion time is left alone, so a finished
        // result outlasts its workers. If the last one leaves earlier, the bonus is 0, which the
        // shared timing in WorkingPlace takes as a stop.
        if (RemainingSeconds > 0)
            workingPlace.UpdateWorkTime(CalcWorkBonus());
        if (_assigned.Count == 0)
            workingPlace.WorkingPlaceData?.WorkingOption = null;
        // With no gathering place to be found from its cell, the villager is sent to a random cell
        // just outside the place instead.
        if (!HasPlaceToMeet(employee))
        {
            var outside = Owner.Spatial.OccupiedCells.GetBorderCells().GetRandomCell(World.Current.Random);
            employee.Owner.GetModule<AgentModule>()?.GetBehaviour<EmployeeBehaviour>()
                ?.MoveTo(employee.Owner.Spatial.Cell, outside, PathNetwork.PathGroups.UnassignedDudes, null, null);
        }
    }

    /// <summary>
    /// An empty list gives 0. Workers with 1 and 1.5 give 2.5.
    /// </summary>
    public virtual float CalcWorkBonus() => _assigned.Aggregate(0f, (sum, worker) => sum + worker.Employee.GetWorkBonus());

    /// <summary>The moving parts of the place follow the worker who came last.</summary>
    public void InitializeSlaveAnimations()
    {
        // Workers without a figure are passed over, so an earlier one may lead; with none at all
        // the place is left as it is.
        if (_assigned.Select(worker => worker.Owner.GetModule<AgentModule>()?.Controller).LastOrDefault(figure => figure != null) is { } master)
            workingPlace.InitializeSlaveAnimationController(master.GetAutoAnimationController());
    }

    public void PlayWorkingEffect() => workingPlace.PlayStateEffect();

    public virtual ContextMenuButtonConfig GetJobButtonConfig() => workingPlace.GetJobButtonConfig();

    public virtual IEnumerable<string> GetIcons(EmployeeDataProvider employee) => workingPlace.GetIcons(employee);

    public virtual IEnumerable<IWorkingOption>? GetWorkingOptions() => workingPlace.GetWorkingOptions();

    public virtual WorkingOptionButtonConfig GetOptionButtonConfig(IWorkingOption option) => new()
    {
        ResultFactor = option.ResultFactor,
        IsPremium = option.Premuim > 0,
        Icon = "icon_working_option_" + option.Option,
        Label = DateUtils.timeSpanString(option.Duration, false),
    };

    private static bool HasPlaceToMeet(EmployeeDataProvider employee) =>
        ServiceLocator.Get<IInstanceManager>().Current.EntityManager.FindGatheringPlace(employee.Owner.Spatial.Cell) != null;

    private HasJobResultType? FindLack(IEmployee employee, ActivityType[] offered)
    {
        // Without rules nothing can be lacking, and food is not checked either.
        if (workingPlace.WorkingPlaceTemplate is not { } template)
            return null;
        // A missing list compares as null, not false, and so admits all ages.
        if (template.ValidLifePhases?.Contains(employee.LifePhase) == false)
            return HasJobResultType.WrongLifePhase;
        if (!(template.NeedsAllActivityTypes ? template.ActivityTypes.IsMetCompletely(offered) : template.ActivityTypes.IsMet(offered)))
            return HasJobResultType.MissingTool;
        // A bar that just covers the need is enough: 5 passes for 5, 4 does not.
        return foodManager.CurrentFood < workingPlace.GetNeededFood() ? HasJobResultType.WorkersFoodNeeded : null;
    }

    private void ShowText(string text, Sprite? icon = null) =>
        messageBus.Publish(new ShowScrollingMessageMessage(this, text, _red, Owner.Spatial.CenterCell, Vector2.Zero, icon));
}

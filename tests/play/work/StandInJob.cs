/*
 * Provides a working place whose rules a test can set freely, so that assignment, timing and pins
 * can be tried without the rules of a real job. The object is its own template: the base and the
 * assignment module read the properties here, and a change by a test counts from the next read.
 * The constructor attaches it to a building together with its Assignment. Tests then send workers,
 * call ShowPins to refresh the pins and read Collected for the result.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>The least job that the bases allow. It keeps its state in the prayer of the cult place, which the server lets anybody take up.</summary>
public sealed class StandInJob : WorkingPlaceModule, IWorkingPlaceTemplate, IPinActionHandler
{
    /// <summary>
    /// Shared with the building's own data where that has a praying slot; otherwise a new one with
    /// a fresh id.
    /// </summary>
    private readonly Faith.VOPrayingSlot _slot;

    public StandInJob(PlayedGame game, string building = "building_cult_place", WorkingPlaceType? type = null)
    {
        var entity = game.Thing(building);
        _slot = entity.GetModule<BuildingDataProvider>()?.Data.PrayingSlot ?? new() { Id = MongoId.CreateNew() };
        WorkingPlaceType = type ?? WorkingPlaceType.PRAY;
        Pins = new JobPins(this, JobPins.FinishPin("finish_stand_in"));
        if (!entity.HasModule<StandInJob>())
            entity.RemoveModules<IWorkerAssignmentModule>();
        entity.AddModule(this);
        entity.AddModule(Assignment = new(this, this, game.Parks.Own.PathNetwork, "lumbering", game.Get<IMessageBus>(), game.Get<IFoodManager>()));
    }

    public WorkingPlaceAssignmentModule Assignment { get; }

    public JobPins Pins { get; }

    public int Collected { get; private set; }

    /// <summary>
    /// Read through MaxWorkers, so a test can fill or open the place at any moment; 0 refuses
    /// everybody.
    /// </summary>
    public int Room { get; set; } = 4;

    /// <summary>
    /// In seconds for one worker without any bonus; the default is six hours.
    /// </summary>
    public float Duration { get; set; } = 21600;

    public HasJobResultType Answer { get; set; } = HasJobResultType.Accept;

    public List<ActivityType>? ActivityTypes { get; set; }

    public bool NeedsAllActivityTypes { get; set; }

    public List<uint>? ValidLifePhases { get; set; }

    public int NeededFood { get; set; }

    public float DurabilityLoss => 1;

    public float ExperienceGain => 0;

    public List<SkillType>? ValidSkills => null;

    public override IWorkingPlaceTemplate WorkingPlaceTemplate => this;

    public override IWorkingPlaceData WorkingPlaceData => _slot;

    public override WorkingPlaceType WorkingPlaceType { get; }

    public override string WorkingPlaceId => _slot.Id;

    public override string WorkingPlaceName => "stand-in";

    public override int MaxWorkers => Room;

    /// <summary>
    /// Called with the sum of the workers' bonus. A bonus of 0 marks the slot as not started, and
    /// so does NaN, since it is not greater than 0.
    /// </summary>
    public override void UpdateWorkTime(float workBonus)
    {
        base.UpdateWorkTime(workBonus);
        _slot.Started = workBonus > 0;
    }

    public override float GetWorkDuration() => Duration;

    /// <summary>
    /// Gives the set answer whatever the activities are, so a test decides the outcome by itself.
    /// </summary>
    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) => Answer;

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => ["icon_pray"];

    public void ShowPins() => Pins.Show(JobPins.StateOf(CompletionTime, true, IsWorkerWalking));

    /// <summary>
    /// Counts only when the pins accept the tap, so committing a finish that is already taken adds
    /// nothing.
    /// </summary>
    public void CommitPinAction(PinConfig pinConfig) => Collected += Pins.Tapped(pinConfig) ? 1 : 0;
}

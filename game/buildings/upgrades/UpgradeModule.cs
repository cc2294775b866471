/*
 * Gives a building its upgrade stages and makes the current one a working place for builders. The
 * shared state is the list CurrentUpgrades: commands add, change and remove its records, and job
 * answers, work duration, pins and look are derived from the one that is planned or started. After
 * such a change UpdateSimulation has to run, or renderer and pins keep showing the former state. A
 * tap on the finish pin goes through CommitPinAction to FinishUpgradeCommand, and the finished
 * stage then becomes the one to be seen.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>
/// Adds an answer of its own to HasJob: there is a stage, but it is only planned. VisualizeCause
/// recognises it by this single instance, which the private constructor keeps the only one.
/// </summary>
public sealed class UpgradeHasJobType : HasJobResultType
{
    private UpgradeHasJobType()
    {
    }

    public static HasJobResultType UpgradeNotStarted { get; } = new UpgradeHasJobType();
}

/// <summary>The stages of a building: which one it shows, and the work at the next.</summary>
public partial class UpgradeModule : WorkingPlaceModule, IVisualStateProvider, ISimulationListener, IPinActionHandler, IEntityClickedModule
{
    private const string Upgrading = "upgrading";

    private readonly IMessageBus _messageBus;
    private readonly JobPins _pins;
    /// <summary>
    /// The id that HasVisualState compares its flags with. Without a finished stage it is the first
    /// template's id with the last character replaced by 0, so hut_1 gives hut_0; without templates
    /// it is null.
    /// </summary>
    private string? _currentUpgradeState;

    public UpgradeModule(IEnumerable<VOUpgradeTemplate> upgradeTemplates, List<VOUpgrade> upgrades, IUpgradable upgradable, IMessageBus messageBus, GameEntity entity)
    {
        _pins = new JobPins(this, JobPins.FinishPin("icon_finish_upgrade"))
        {
            // Above the pins of the building's slots, which would take turns with it otherwise.
            MissingWorker = new(VOEmployee.ICON_UPGRADE_WORKER_MISSING, PinBaseType.NotificationMissingWorker, float.PositiveInfinity)
            {
                EmployeesOverridePin = true,
                RemoveOnClick = false,
                OffsetY = 25,
                Depth = 2,
            },
        };
        (Templates, CurrentUpgrades, UpgradeTarget, _messageBus) = (upgradeTemplates, upgrades, upgradable, messageBus);
        SetUpgradeTemplates();
        // Needs the templates that the line before has assigned. The last match in list order
        // wins, so the order of the records decides which stage is seen.
        SetCurrentUpgradeState(upgrades.FindLast(upgrade => upgrade is { Finished: true, Template: not null }));
        Owner = entity;
        // SetRenderState reads Owner, so this can't move above the assignment.
        if (Active && !ServiceLocator.Get<IInstanceManager>().IsOwn)
            SetRenderState(Upgrading);
    }

    public sealed override GameEntity Owner { get; set; }

    public IUpgradable UpgradeTarget { get; }

    public IEnumerable<VOUpgradeTemplate> Templates { get; }

    /// <summary>The list of the building's record itself.</summary>
    public List<VOUpgrade> CurrentUpgrades { get; set; }

    /// <summary>A stage is planned or being built.</summary>
    public bool Active => GetCurrentUpgrade() != null;

    public int CurrentStage => UpgradeTarget.UpgradeStage;

    /// <summary>
    /// Null without a current stage, like the data below; the name, worker count and duration then
    /// fall back to fixed values.
    /// </summary>
    public override IWorkingPlaceTemplate? WorkingPlaceTemplate => GetCurrentUpgrade()?.Template;

    public override IWorkingPlaceData? WorkingPlaceData => GetCurrentUpgrade();

    public override WorkingPlaceType WorkingPlaceType => UpgradeTarget.UpgradeWorkingPlaceType;

    public override string WorkingPlaceId => UpgradeTarget.Id;

    public override string WorkingPlaceName => GetCurrentUpgrade()?.UpgradeId ?? "upgrade";

    public override PathNetwork.PathGroups AllowedPathGroups => PathNetwork.PathGroups.AllDudes;

    public override int MaxWorkers => GetCurrentUpgrade()?.Template?.MaxWorkers ?? 1;

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    /// <summary>Thinking, praying and building exclude each other.</summary>
    private bool IsBusyInside => Owner.GetModule<BuildingDataProvider>() is { HasResearch: true } or { IsPraying: true };

    /// <summary>
    /// A finished record no longer matches, because StartUpgradeCommand clears Planned and
    /// FinishUpgradeCommand clears Started.
    /// </summary>
    public VOUpgrade? GetCurrentUpgrade() => CurrentUpgrades?.Find(upgrade => upgrade.Planned || upgrade.Started);

    public VOUpgrade? GetUpgrade(string upgradeId) => CurrentUpgrades?.Find(upgrade => upgrade.UpgradeId == upgradeId);

    /// <summary>An unfinished stage that the game no longer knows is dropped.</summary>
    public void SetUpgradeTemplates()
    {
        foreach (var upgrade in CurrentUpgrades)
        {
            upgrade.Template = Templates.FirstOrDefault(template => template.Id == upgrade.UpgradeId);
            if (upgrade.Template == null)
                Logger.Log($"Nobody knows the stage {upgrade.UpgradeId}.", LogLevel.Warning);
        }
        // A finished record without a template stays, so GetUpgrade still finds it, though the
        // constructor skips it when choosing the look.
        CurrentUpgrades.RemoveAll(upgrade => upgrade is { Template: null, Finished: false });
    }

    /// <param name="last">The stage that is to be seen; none: the building as it was built.</param>
    public void SetCurrentUpgradeState(VOUpgrade? last) =>
        _currentUpgradeState = last?.UpgradeId ?? (Templates.FirstOrDefault()?.Id is { Length: > 0 } first ? first[..^1] + "0" : null);

    public bool HasVisualState(string flag) => flag == _currentUpgradeState;

    public void SetRenderState(string? state)
    {
        if (Owner.Renderer is { } renderer && renderer.State != state)
            renderer.State = state!;
    }

    public override float GetWorkDuration() => GetCurrentUpgrade()?.Template?.UpgradeDuration ?? 0;

    /// <summary>
    /// The order matters: without a stage, or while the building is busy inside, the answer is None
    /// even for a planned stage. Only a started one accepts workers. The job types passed in play
    /// no part.
    /// </summary>
    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) =>
        GetCurrentUpgrade() is not { } upgrade || IsBusyInside ? HasJobResultType.None
        : upgrade.Planned ? UpgradeHasJobType.UpgradeNotStarted : HasJobResultType.Accept;

    public override bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus)
    {
        if (cause != UpgradeHasJobType.UpgradeNotStarted || GetCurrentUpgrade()?.Template is not { } stage)
            return false;
        PlannedWork.TellWhatItAwaits(Owner, stage.GetNeeds(), bus);
        // Opens the panel as a click in the own park would, and returns whether it did.
        return EntityClicked(true);
    }

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => ["build_icon"];

    public void AdvanceSimulation(ParkState state)
    {
    }

    public void UpdateSimulation()
    {
        var upgrade = GetCurrentUpgrade();
        // Without a stage, the state is reset only if it is the one set here; any other state of
        // the renderer is left alone.
        if (upgrade != null || Owner.Renderer?.State == Upgrading)
            SetRenderState(upgrade != null ? Upgrading : null);
        // Without a stage the time is null and the pattern false, so the pins get the values for
        // no work at all.
        _pins.Show(JobPins.StateOf(upgrade?.CompletionTime, upgrade is { Planned: false }, false));
    }

    public void CommitPinAction(PinConfig pinConfig)
    {
        if (!_pins.Tapped(pinConfig) || GetCurrentUpgrade() is not { } upgrade)
            return;
        new FinishUpgradeCommand(this, upgrade).Execute();
        // Uses the record held from before the command, since GetCurrentUpgrade no longer returns
        // it. It is set before RemovePanel takes the upgrading look away, so HasVisualState
        // already answers for the new stage.
        SetCurrentUpgradeState(upgrade);
        RemovePanel();
    }

    public bool EntityClicked(bool ownPark)
    {
        // Once the work is done the click counts as not handled and no panel opens; the finish pin
        // is what completes the stage.
        if (!ownPark || !Active || IsFinished)
            return false;
        _messageBus.Publish(new ShowIngameInfoMessage(this, typeof(UpgradeIngameInfo), Owner, true, null));
        return true;
    }
}

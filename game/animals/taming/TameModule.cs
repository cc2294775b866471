/*
 * Carries a wild animal from the first worker to the choice of a pen. HasJob lets workers in, and
 * UpdateSimulation shows a finish pin once their work is done. A tap on that pin reaches
 * CommitPinAction, which runs TameFinishedCommand to set Tamed and release the workers. From then
 * on IsSelectable is true, the job takes nobody, and a tap on the animal or its pen pin starts
 * AnimalTameAssignmentInputMode.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>The job of making friends with a wild animal, which then waits for a pen.</summary>
public class TameModule : AnimalWorkingPlace, IEntityClickedModule
{
    internal const string PenIcon = "constructions/construction_enclosure_round_small";

    private readonly VOTameInfo _info;
    private readonly IMessageBus _bus;
    private readonly JobPins _pins;
    private readonly PinConfig _penPin = new(PenIcon, PinBaseType.Speech, float.PositiveInfinity);

    public TameModule(AnimalDataProvider animal, VOTameInfo info, IMessageBus bus)
        : base(animal, AnimalJob.Tame)
    {
        (_info, _bus) = (info, bus);
        _pins = new JobPins(this, JobPins.FinishPin("icon_finish_2"));
    }

    public override IWorkingPlaceTemplate WorkingPlaceTemplate => _info;

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.ANIMAL_TAME;

    public override IAccelerateable Pricing => _info;

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    private static IInstanceManager Parks => ServiceLocator.Get<IInstanceManager>();

    /// <summary>It may be led to a pen.</summary>
    public bool IsSelectable() => Animal.Data.Tamed;

    public override float GetWorkDuration() => _info.duration;

    /// <summary>
    /// The time worked has no part in it: 10 seconds cost as much as 1000.
    /// </summary>
    public override float GetDurabilityLoss(float workTimeSeconds) => _info.DurabilityLoss;

    public override float GetDurabilityLossUnits() => _info.DurabilityLoss;

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => ["icon_farming_animals"];

    // With a hunter after it, the job would go on at a carcass.
    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) =>
        !Animal.Alive || IsSelectable() ? HasJobResultType.None
        : Owner.GetModule<HuntingTarget>()?.GetWorkers().Length > 0 ? HasJobResultType.TooManyWorkers : HasJobResultType.Accept;

    protected override string GetJobLabel() => Loca.Get("animal_job_tame");

    public override void UpdateSimulation()
    {
        // The record still holds the job's time after the taming, so IsFinished alone isn't
        // enough: Tamed must also be false, or the finish pin could stay beside the pen pin.
        _pins.Show(IsFinished && !IsSelectable() ? JobState.Finished : JobState.Idle);
        if (IsSelectable())
            Owner.GetModule<PinModule>()?.ShowPin(_penPin);
    }

    public override void CommitPinAction(PinConfig pinConfig)
    {
        if (_pins.Tapped(pinConfig))
        {
            // Must run before EntityClicked, which refuses an animal that isn't Tamed yet.
            new TameFinishedCommand(this).Execute();
            EntityClicked(true);
        }
        else if (pinConfig.PinType == _penPin.PinType)
        {
            // In a park that isn't the player's own this passes false, and the tap does nothing.
            EntityClicked(Parks.IsOwn);
        }
    }

    /// <summary>
    /// Returns true when the tap was used, be it for the pen choice or for the popup.
    /// </summary>
    public bool EntityClicked(bool ownPark)
    {
        if (!ownPark || !IsSelectable())
            return false;
        // Asks for a pen that can host the animal, not for one with space left: the input mode
        // shows the full ones with arrows of their own. Without any such pen, the popup offers the
        // way to the shop.
        if (IHostsEntities.In(Parks.Own).Any(host => host.CanHost(Owner)))
        {
            ServiceLocator.Get<IInputManager>().StartInputMode(new AnimalTameAssignmentInputMode(Animal, _bus, ServiceLocator.Get<ISoundManager>()));
            return true;
        }
        _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("no_enclosure_popup_content"), Loca.Get("no_enclosure_popup_title"), _penPin.IconName,
            [new NotificationButton(Loca.Get("alert_button_goto_shop"), _ => OnGotoConstructionWindow())]));
        return true;
    }

    public void OnGotoConstructionWindow() =>
        _bus.Publish(new Navigate(this, typeof(ConstructionWindow), NavigateAction.Show, WindowMode.RessourcesUsable, new ConstructionWindowAction("", ConstructionCategory.Enclosure)));
}

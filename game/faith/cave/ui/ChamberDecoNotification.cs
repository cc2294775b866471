/*
 * Shows the charge and possible rewards of one cave slot, and offers to move its object to the
 * park or to throw it away. ProcessData fills in the slot's data, and ShowTime runs again at each
 * FixedUpdate so that time and bar keep up. Both buttons close the popup and hand the work on,
 * moving to the container manager and removal to the storage module.
 */
using Engine;
using Tuppets.App;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Faith;

public class ChamberDecoNotificationData : PlainNotificationData
{
    public required ChamberObjectViewData ObjectViewData { get; init; }

    public required ContainerModule Container { get; init; }
}

/// <summary>Something in the cave that charges: what it may give, and when. From here it goes back into the park, or away for good.</summary>
public class ChamberDecoNotification : AbstractNotification<ChamberDecoNotificationData>
{
    public Label TxtTitle = null!;
    public Picture Icon = null!;
    public Label TxtNextDrop = null!;
    public ListConfig ListConfig = null!;
    public Engine.ProgressBar FillbarFill = null!;

    /// <summary>
    /// Made with the first data and used again for later data.
    /// </summary>
    private ListProvider<VOReward, RewardViewModel>? _rewards;

    public void OnMoveToParkClicked()
    {
        // A second click while the popup closes must not start another move.
        if (IsClosing || _data is not { ObjectViewData: var slot, Container: var cave })
            return;

        var isDeco = slot.Type == StorageObjectType.Deco;
        _bus.Publish(new Navigate(this, isDeco ? typeof(DecoStorageChamberWindow) : typeof(EventStorageChamberWindow), NavigateAction.Close));
        Close();
        var manager = _serviceLocator.GetService<IContainerManager>();
        // Decorations of a kind share a slot, so the plan id is enough for them; a building needs
        // its instance id too, to tell it from others of its kind.
        if (isDeco)
            manager.MoveDecoToPark(slot.TemplateId, cave);
        else
            manager.MoveBuildingToPark(slot.TemplateId, cave, slot.InstanceId);
    }

    public void OnRemoveClicked()
    {
        if (IsClosing || _data is not { ObjectViewData: var slot, Container.Owner: var cave })
            return;

        Close();
        // Without such a chamber in the cave this is null, and the click only closes the popup.
        IStorageChamberModule? chamber = slot.Type == StorageObjectType.Deco ? cave.GetModule<DecoStorageChamberModule>() : cave.GetModule<EventStorageChamberModule>();
        // A decoration slot has no instance id, so the first of its kind in the list is the one to
        // go.
        chamber?.Remove(slot.ObjectId, slot.InstanceId);
    }

    protected override void ProcessData(ChamberDecoNotificationData data)
    {
        base.ProcessData(data);
        TxtTitle.Text = data.ObjectViewData.Translation;
        Icon.Sprite = ChamberObjectViewModel.GetPicture(data.ObjectViewData);
        (_rewards ??= new(ListConfig) { UpdateDelegate = static (tile, reward) => tile.Reward = reward }).UpdateData(data.ObjectViewData.PossibleRewards);
        ShowTime();
    }

    protected override void FixedUpdate() => ShowTime();

    private void ShowTime()
    {
        if (_data?.ObjectViewData is not { } slot)
            return;

        TxtNextDrop.Text = slot.RemainingSeconds > 0 ? DateUtils.timeSpanString(slot.RemainingSeconds, false) : Loca.Get("less_than_a_minute");
        FillbarFill.Amount = slot.Progress;
    }
}

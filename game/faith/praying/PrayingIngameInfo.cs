/*
 * Shows the remaining time and the status of a prayer over its building, with a button to cancel
 * it. Init takes the slot from the building, and each tick reads it again to refresh the labels.
 * Cancelling first opens a confirmation popup, and only its yes button leads to the command that
 * resets the slot.
 */
using Engine;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>The panel over a prayer: how long it still takes. It can be given up, but not hurried.</summary>
public class PrayingIngameInfo : ResourceIngameInfo
{
    public SceneObject CancelButton = null!;

    /// <summary>What they do, or that they have done it.</summary>
    public Label Status = null!;

    private VOPrayingSlot _slot = null!;

    [NotCopied]
    public BuildingDataProvider Building { get; private set; } = null!;

    public override bool IsLasting => true;

    /// <summary>
    /// False both at 0 seconds and without a completion time, since a comparison with null is
    /// false.
    /// </summary>
    private bool IsRunning => _slot.CompletionTime?.GetRemainingSeconds() > 0;

    public override void Init()
    {
        base.Init();
        Building = Entity.GetModule<BuildingDataProvider>()!;
        _slot = Building.Data.PrayingSlot!;
        ForceShow = true;
        RefreshTimeLabel();
    }

    public void CancelPraying() => MessageBus.Publish<ShowPopupMessage>(new ShowTextMessage(
        this, Loca.Get("praying_cancel_popup_content"), Loca.Get("praying_cancel_popup_title"), "berateradon", [new NotificationButton(Loca.Get("alert_button_yes"), OnCancelConfirmed)]));

    public void OnCancelConfirmed(INotification notification)
    {
        // Checked again because the prayer may run out while the popup is open; a finished one is
        // then left to be collected.
        if (IsRunning)
            new CancelPrayingCommand(_slot, Entity).Execute();
    }

    public void RefreshTimeLabel()
    {
        TimeLabel?.Text = _slot.CompletionTime is { } end ? DateUtils.timeSpanString(end.GetRemainingSeconds(), false) : "";
        TimeArea?.SetActive(IsRunning);
        // Once the time is up the status says finished, and the time area and the cancel button
        // are hidden.
        Status.Text = Loca.Get(IsRunning ? "praying_info" : "finished_label");
        CancelButton.SetActive(IsRunning);
    }

    protected override void OnTick() => RefreshTimeLabel();
}

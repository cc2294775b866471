/*
 * Shows over an altar what its first slot is working on, with the time left and a button to
 * cancel. Each tick rewrites the time and the button, while the picture changes only in Refresh,
 * which runs from Init and when a sacrifice starts in this slot. Cancelling and accelerating go to
 * the manager, which does the checking.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;

namespace Tuppets.Faith;

/// <summary>The panel over an altar at work: what was asked for, and how long it still takes.</summary>
public class SacrificeIngameInfo : IngameInfoWithTimer
{
    public SceneObject? CloseButton;
    public Picture SacrificeImage = null!;

    private VOSacrificeSlot _slot = null!;

    private static ISacrificeManager Manager => ServiceLocator.Get<ISacrificeManager>();

    public override void Init()
    {
        base.Init();
        // The building must have at least one slot.
        _slot = Entity.GetModule<BuildingDataProvider>()!.Data.sacrifice_slots![0];
        AddSubscribtionForCleanup(MessageBus.Subscribe<SacrificeStartedMessage>(OnStarted));
        Refresh(true);
    }

    /// <param name="forceRefresh">Also while it is hidden.</param>
    public void Refresh(bool forceRefresh)
    {
        ForceShow = !_slot.Started;
        if (forceRefresh || Object.ActiveSelf)
            UpdateTime();
        // An id that is not in the list gives no picture instead of failing.
        SacrificeImage.Sprite = Manager.GetSacrifice(_slot.SacrificeId)?.Reward.IconSprite;
    }

    public void CancelSacrifice() => Manager.CancelSacrifice(_slot, Entity, true);

    public void AccerlerateSacrifice() => Manager.AccerlerateSacrifice(_slot, Entity);

    protected override void OnTick() => UpdateTime();

    private void OnStarted(SacrificeStartedMessage message)
    {
        // Starts at other altars arrive here too and must not redraw this panel.
        if (message.Slot == _slot)
            Refresh(false);
    }

    private void UpdateTime()
    {
        // Hidden once the time is up, since a finished sacrifice can no longer be cancelled.
        CloseButton?.SetActive(_slot.IsRunning());
        TimeLabel?.Text = _slot.CompletionTime is { } end ? DateUtils.timeSpanString(end.GetRemainingSeconds(), false) : "";
    }
}

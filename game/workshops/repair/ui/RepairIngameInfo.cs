/*
 * Shows the job of a bench's first slot and hands the player's start, cancel and speed-up to the
 * repair manager. The panel doesn't change itself after such a call but follows the messages on
 * the bus: a start refreshes it, an end closes it, and a piece taken back does one or the other.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Workshops;

/// <summary>The panel over a mending bench.</summary>
public class RepairIngameInfo : SlotIngameInfo<VORepairSlot>
{
    public Picture RepairImage = null!;

    /// <summary>
    /// Null, not an empty list, when nothing hangs on the hooks; OnPieceTakenBack closes the panel
    /// by that.
    /// </summary>
    protected override IEnumerable<ProductCount>? Needs => Slot.Repairings.Count > 0 ? Slot.GetNeeds() : null;

    protected override int NeededFood => Slot.GetNeededFood();

    // A villager who is sent to filled hooks brings the panel up before anything is planned.
    protected override bool AwaitsStart => !Slot.Started;

    private static IRepairManager Repairs => ServiceLocator.Get<IRepairManager>();

    public override void Init()
    {
        base.Init();
        AddSubscribtionForCleanup(MessageBus.Subscribe<RepairingStartedMessage>(_ => Refresh(false)));
        AddSubscribtionForCleanup(MessageBus.Subscribe<RepairingFinishedMessage>(_ => OnRepairingFinished()));
        AddSubscribtionForCleanup(MessageBus.Subscribe<RepairEquipmentChangedMessage>(_ => OnPieceTakenBack()));
    }

    public void StartRepairing() => Repairs.StartRepairing(Slot, Entity);

    public void CancelRepairing() => Repairs.CancelRepairing(Slot, Entity, true);

    public void FinishRepairing() => Repairs.AccelerateRepairing(Slot);

    /// <summary>
    /// The building must have at least one repair slot, or this throws.
    /// </summary>
    protected override VORepairSlot GetSlot(VOBuilding building) => building.repair_slots![0];

    /// <summary>
    /// The rows don't matter here: buying is tied to the plan alone.
    /// </summary>
    protected override bool MayBuy(List<ProductUserCount> rows) => Slot.Planned;

    protected override void ShowJob() => RepairImage.Sprite = IconUtils.GetIcon("buildings/" + Entity.GetModule<BuildingDataProvider>()!.Template.id);

    private void OnPieceTakenBack()
    {
        // With the last piece gone there is nothing left to show.
        if (Needs == null)
            HideAndDestroy();
        else
            Refresh(false);
    }

    private void OnRepairingFinished()
    {
        // The module is fetched while the panel still stands, so that nothing has to be read from
        // Entity after it is destroyed.
        var bench = Entity.GetModule<RepairEntityModule>();
        HideAndDestroy();
        bench?.UpdateSimulation();
    }
}

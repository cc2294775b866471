/*
 * Opens the mending window for a building while the warehouse stays usable for dragging. HasSlot
 * is false for a missing or empty slot list.
 */
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Workshops;

public class RepairWindowAction(BuildingDataProvider building) : BuildingWindowAction(building)
{
    protected override Type Window => typeof(RepairWindow);

    protected override WindowMode Mode => WindowMode.WarehouseUsable;

    protected override bool HasSlot => BuildingData.Data.repair_slots is { Count: > 0 };
}

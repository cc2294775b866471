/*
 * Tells for which building the altar's window opens and with which view, the bowl unless the
 * caller asks for another.
 */
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.Workshops;

namespace Tuppets.Faith;

public enum SacrificeWindowState
{
    Fillbar = 0,
    Selection = 1,
    Upgrade = 2,
}

public class SacrificeWindowAction(BuildingDataProvider building, SacrificeWindowState windowState = SacrificeWindowState.Fillbar) : BuildingWindowAction(building)
{
    public SacrificeWindowState WindowState { get; } = windowState;

    protected override Type Window => typeof(SacrificeWindow);

    protected override WindowMode Mode => WindowMode.WarehouseUsable;

    /// <summary>
    /// A missing list and an empty one both count as no slot.
    /// </summary>
    protected override bool HasSlot => BuildingData.Data.sacrifice_slots is { Count: > 0 };
}

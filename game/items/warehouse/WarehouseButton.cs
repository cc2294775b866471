using Engine;

namespace Tuppets.Items;

/// <summary>Reaches the shelf also while it sleeps.</summary>
public class WarehouseButton : Component
{
    public WarehouseWidget Widget { get; set; } = null!;

    public void ToggleWarehouse() => Widget.ToggleWarehouse();
}

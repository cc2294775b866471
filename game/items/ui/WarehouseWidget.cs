using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Items;

// Where things fly that come into the warehouse.
public partial class WarehouseWidget
{
    // Painting boxes go to the cave.
    private static readonly Cell _cave = Cell.GetCell(75, 95, 0);

    [ThreadStatic]
    private static SceneObject? _dropTarget;

    /// <summary>The warehouse's button.</summary>
    public static SceneObject? STATIC_DROP_TARGET
    {
        get => _dropTarget.Alive();
        set => _dropTarget = value;
    }

    /// <returns>None while there is no warehouse on the screen.</returns>
    public static Vector3? GET_DROP_POSITION(ProductCategory category) => category == ProductCategory.PaintingBox
        ? new Vector3(WorldGUIUtils.Cell2UIPosition(_cave, WorldGUIUtils.PinCanvas), 0)
        : STATIC_DROP_TARGET?.Position;
}

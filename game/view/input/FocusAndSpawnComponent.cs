using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Marks in a level where the view starts and where new villagers appear.</summary>
public class FocusAndSpawnComponent : Component
{
    /// <summary>None: this object's own place, as for the spawn.</summary>
    public SceneObject? FocusPosition;

    public SceneObject? SpawnPosition;

    /// <summary>Cells around the spawn cell in which villagers appear.</summary>
    public int SpawnSize = 3;

    public Cell FocusCell => CellOf(FocusPosition);

    public Cell SpawnCell => CellOf(SpawnPosition);

    private Cell CellOf(SceneObject? mark)
    {
        var position = (mark.Alive() ?? Object).Position;
        return Cell.GetCell((int)MathF.Round(position.X), -(int)MathF.Round(position.Z), 0);
    }
}

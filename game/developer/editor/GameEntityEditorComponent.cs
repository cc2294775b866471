/*
 * Marks the cells of the entity behind a scene object; one without a spatial module gets no marks.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Developer;

public class GameEntityEditorComponent : EditorCompanion<GameEntity>
{
    private static readonly Color _occupied = Color.Of(1, 1, 1, 0.5f), _blocking = Color.Of(1, 0.5f, 0);

    public Cell? Position => Subject?.Spatial?.Cell;

    public void OnDrawGizmosSelected()
    {
        if (Subject?.Spatial is not { OccupiedCells: { } cells } spatial)
            return;
        foreach (var cell in cells)
            cell.DrawGizmo(_occupied, false);
        // Blocking cells are relative to the entity and have to be moved to its position, whereas
        // the occupied ones are already global.
        foreach (var cell in Subject.GetModule<GameObjectDefinition>()?.blockingCells ?? Enumerable.Empty<Cell>())
            cell.Translated((int)spatial.X, (int)spatial.Y, 0).DrawGizmo(_blocking, false);
    }
}

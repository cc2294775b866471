/*
 * Runs one drag: Start shows the cursor, lets a routine move it and highlights the targets, and
 * lifting asks the input manager to stop the mode. Commit, Cancel and Confirm all end it the same
 * way. Without a cursor the drag runs with no icon.
 */
using System.Collections;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>The icon follows the pointer until it lifts.</summary>
public sealed class DragDropDragMode(DragDropManager manager, DragDropCursor? cursor, DragDropControle controle) : DragDropInputMode(manager, controle)
{
    public override void Start()
    {
        // Must be set before the routine starts, since FollowPointer tests it first and would end
        // at once.
        _running = true;
        cursor?.Show();
        cursor?.StartRoutine(FollowPointer(cursor));
        HighlightObjects();
    }

    public override void SetCurrentCell(Cell? cell)
    {
    }

    public override void SetDown(bool down, Cell cell)
    {
        if (!down)
            Manager.InputManager.StopInputMode(InputModeStop.Commit);
    }

    public override void OnClicked(Cell cell)
    {
    }

    public override void Commit() => End();

    public override void Cancel() => End();

    public override void Confirm() => End();

    private void End()
    {
        _running = false;
        Manager.ResetCursor();
        ClearArrows();
    }

    private IEnumerator FollowPointer(DragDropCursor followed)
    {
        while (_running)
        {
            yield return null;
            followed.MoveToPointer();
        }
    }
}

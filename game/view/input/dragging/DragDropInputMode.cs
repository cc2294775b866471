/*
 * Base for input modes that carry something out of the interface: derived modes decide what cells,
 * confirming and cancelling do, while border scrolling, arrows and highlights go to the one
 * controle given at construction.
 */
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Something from the interface is in the player's hand.</summary>
public abstract class DragDropInputMode(DragDropManager manager, DragDropControle controle) : IInputMode
{
    /// <summary>
    /// Not touched here; derived modes must keep it up to date themselves.
    /// </summary>
    protected bool _running;

    public bool ShouldScrollAtBorder => controle.ShouldScrollAtBorder;

    protected DragDropManager Manager => manager;

    public abstract void Cancel();

    public abstract void Commit();

    public abstract void Confirm();

    public abstract void OnClicked(Cell cell);

    public abstract void SetCurrentCell(Cell? cell);

    public abstract void SetDown(bool down, Cell cell);

    public abstract void Start();

    public virtual void OnEntitySelected(GameEntity entity)
    {
    }

    public void OnEntityHeldDown(GameEntity entity)
    {
    }

    /// <summary>
    /// Not virtual: a derived mode cannot narrow this by overriding.
    /// </summary>
    public bool IsHotZone(Cell cell) => true;

    protected void ClearArrows() => controle.ClearArrows();

    protected void HighlightObjects() => controle.HighlightObjects();
}

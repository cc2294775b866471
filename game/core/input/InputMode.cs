/*
 * Splits the end of a mode into a part for commit or cancel and a CleanUp that follows either, and
 * turns cell updates into a hook for subclasses.
 */
namespace Tuppets.Core;

/// <summary>Base of modes that clean up the same way however they end.</summary>
public abstract class InputMode : IInputMode
{
    protected Cell? _currentCell;

    public abstract bool ShouldScrollAtBorder { get; }

    public virtual bool EndsOnBack => false;

    public abstract void Start();

    public void Commit()
    {
        CommitInternal();
        CleanUp();
    }

    public void Cancel()
    {
        CancelInternal();
        CleanUp();
    }

    public void SetCurrentCell(Cell? cell)
    {
        // Compared before the field is overwritten. The hook is called for an unchanged cell too,
        // with changed false; a first call with null also counts as unchanged.
        var changed = cell != _currentCell;
        _currentCell = cell;
        OnCurrentCellSet(cell, changed);
    }

    public virtual void SetDown(bool down, Cell cell)
    {
    }

    public virtual void OnClicked(Cell cell)
    {
    }

    public virtual void OnEntitySelected(GameEntity entity)
    {
    }

    public void OnEntityHeldDown(GameEntity entity)
    {
    }

    public virtual bool IsHotZone(Cell cell) => true;

    protected abstract void CommitInternal();

    protected abstract void CancelInternal();

    protected abstract void CleanUp();

    protected virtual void OnCurrentCellSet(Cell? cell, bool changed)
    {
    }
}

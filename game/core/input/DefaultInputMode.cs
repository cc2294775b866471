namespace Tuppets.Core;

/// <summary>Does nothing, until the park's view brings a mode of its own.</summary>
public class DefaultInputMode : IInputMode
{
    public bool ShouldScrollAtBorder => false;

    public void Start()
    {
    }

    public void Commit()
    {
    }

    public void Cancel()
    {
    }

    public void SetCurrentCell(Cell? cell)
    {
    }

    public void SetDown(bool down, Cell cell)
    {
    }

    public void OnClicked(Cell cell)
    {
    }

    public void OnEntitySelected(GameEntity entity)
    {
    }

    public void OnEntityHeldDown(GameEntity entity)
    {
    }

    public bool IsHotZone(Cell cell) => true;
}

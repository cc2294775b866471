namespace Tuppets.Core;

/// <summary>Says what touches on the park mean while it is current.</summary>
public interface IInputMode
{
    void Start();

    void Commit();

    void Cancel();

    /// <param name="cell">None before the first touch.</param>
    void SetCurrentCell(Cell? cell);

    void SetDown(bool down, Cell cell);

    void OnClicked(Cell cell);

    void OnEntitySelected(GameEntity entity);

    void OnEntityHeldDown(GameEntity entity);

    /// <summary>Whether the mode wants the touches on this cell.</summary>
    bool IsHotZone(Cell cell);

    bool ShouldScrollAtBorder { get; }

    /// <summary>Whether the back key cancels it.</summary>
    bool EndsOnBack => false;
}

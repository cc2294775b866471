/*
 * Passes injected touches to the one current mode and manages the change from one mode to the
 * next. Starting a mode cancels the one before it; stopping one brings back the standing or else
 * the default mode. The last known cell is kept here, so that a new mode knows it before its
 * Start.
 */
namespace Tuppets.Core;

public class InputManager : IInputManager, IClosesOnBack
{
    private IInputMode? _currentMode;
    private Cell? _currentCell;

    /// <summary>
    /// Property initializers run before this body, so the default mode already exists.
    /// </summary>
    public InputManager() => StartInputMode(DefaultInputMode);

    public event EventHandler? OnInputModeChanged;

    public IInputMode DefaultInputMode { get; set; } = new DefaultInputMode();

    public IInputMode? StandingInputMode
    {
        get;
        set
        {
            var before = field;
            field = value;
            // The field is set first because StopInputMode reads it to choose what follows. On
            // null, a mode that is interrupting the standing one is left alone, and the default
            // follows when it ends.
            if (value != null)
                StartInputMode(value);
            else if (before != null && before == _currentMode)
                StopInputMode(InputModeStop.Cancel);
        }
    }

    public IWorldPositionProvider? WorldView { get; set; }

    public float HandledTouchX { get; set; }

    public float HandledTouchY { get; set; }

    public bool SchouldScrollAtBorder => _currentMode?.ShouldScrollAtBorder ?? false;

    public BackRank BackRank => BackRank.InputMode;

    public bool CloseOnBack()
    {
        if (_currentMode is not { EndsOnBack: true })
            return false;
        StopInputMode(InputModeStop.Cancel);
        return true;
    }

    public void StartInputMode(IInputMode inputMode)
    {
        _currentMode?.Cancel();
        _currentMode = inputMode;
        inputMode.SetCurrentCell(_currentCell);
        inputMode.Start();
        // Set after Start, so a mode can't use the position inside its Start.
        if (inputMode is IStartPositionInputMode positioned && WorldView != null)
            positioned.StartPosition = WorldView.GetCurrentWorldViewCell();
        OnInputModeChanged?.Invoke(this, EventArgs.Empty);
    }

    public void StopInputMode(InputModeStop stop)
    {
        var stopping = _currentMode;
        // Cleared before the mode is told, so that its Commit or Cancel may start another one.
        // That start then finds nothing to cancel, and the check below leaves the new mode in
        // place.
        _currentMode = null;
        if (stop == InputModeStop.Commit)
            stopping?.Commit();
        else
            stopping?.Cancel();
        if (_currentMode == null)
            StartInputMode(StandingInputMode ?? DefaultInputMode);
    }

    public IInputMode? GetCurrentInputMode() => _currentMode;

    public bool IsDefaultInputMode() => _currentMode == DefaultInputMode;

    public bool Handles(Cell cell) => _currentMode?.IsHotZone(cell) ?? false;

    public void InjectCurrentCell(Cell cell)
    {
        _currentCell = cell;
        _currentMode?.SetCurrentCell(cell);
    }

    public void InjectDoubleClick(Cell cell)
    {
    }

    public void InjectDown(Cell cell) => _currentMode?.SetDown(true, cell);

    public void InjectUp(Cell cell) => _currentMode?.SetDown(false, cell);

    public void InjectClicked(Cell cell) => _currentMode?.OnClicked(cell);

    public void InjectEntitySelected(GameEntity gameEntity) => _currentMode?.OnEntitySelected(gameEntity);

    public void InjectEntityHeldDown(GameEntity gameEntity) => _currentMode?.OnEntityHeldDown(gameEntity);
}

namespace Tuppets.Core;

/// <summary>Gives all touches on the park to the one current input mode.</summary>
public interface IInputManager
{
    /// <summary>Cancels the current mode, even if it is the same one.</summary>
    void StartInputMode(IInputMode inputMode);

    /// <summary>Ends the current mode. The standing or else the default mode follows, unless the ending one started another.</summary>
    void StopInputMode(InputModeStop stop);

    void InjectCurrentCell(Cell cell);

    void InjectDoubleClick(Cell cell);

    void InjectDown(Cell cell);

    void InjectUp(Cell cell);

    void InjectClicked(Cell cell);

    void InjectEntityHeldDown(GameEntity gameEntity);

    bool Handles(Cell cell);

    /// <summary>Where the buttons of a placement stand as long as no placement puts them elsewhere.</summary>
    float HandledTouchX { get; set; }

    float HandledTouchY { get; set; }

    bool SchouldScrollAtBorder { get; }

    IInputMode? GetCurrentInputMode();

    void InjectEntitySelected(GameEntity gameEntity);

    bool IsDefaultInputMode();

    IWorldPositionProvider? WorldView { get; set; }

    /// <summary>Takes effect when the current mode stops.</summary>
    IInputMode DefaultInputMode { get; set; }

    /// <summary>Starts at once, and again after each mode that interrupts it, until it is replaced. None: the default mode follows.</summary>
    IInputMode? StandingInputMode { get; set; }

    event EventHandler? OnInputModeChanged;
}

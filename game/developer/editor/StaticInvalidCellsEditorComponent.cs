/*
 * Starts and stops EditStaticInvalidCellsInputMode through the input manager, which alone knows
 * whether editing is on.
 */
using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Developer;

/// <summary>Switches the editing of closed cells on and off.</summary>
public class StaticInvalidCellsEditorComponent : Component
{
    private IInputManager _inputManager = null!;

    public CellOverlayRenderComponent? CellOverlayRenderer { get; set; }

    /// <summary>Also ends when another mode takes over.</summary>
    [NotCopied]
    public bool Edit
    {
        get => _inputManager.GetCurrentInputMode() is EditStaticInvalidCellsInputMode;
        // Checking the current mode keeps a repeated true from restarting the edit and losing its
        // changes, and a false from cancelling some other mode.
        set
        {
            if (value && !Edit)
                _inputManager.StartInputMode(new EditStaticInvalidCellsInputMode());
            else if (!value && Edit)
                _inputManager.StopInputMode(InputModeStop.Cancel);
        }
    }

    protected override void Awake() => _inputManager = ServiceLocator.Get<IInputManager>();

    /// <summary>
    /// Saving also ends the editing; without an edit running it does nothing.
    /// </summary>
    public void Save()
    {
        if (Edit)
            _inputManager.StopInputMode(InputModeStop.Commit);
    }
}

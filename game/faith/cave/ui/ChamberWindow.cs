/*
 * Gives chamber windows their container and a way back, which closes the window and opens the
 * container's own.
 */
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>The window of one chamber.</summary>
public abstract class ChamberWindow : BaseWindow<ChamberWindowAction>
{
    protected ContainerModule Container => _windowAction!.Container;

    public void OnBackButtonClicked()
    {
        IsOpen = false;
        Container.OpenWindow();
    }
}

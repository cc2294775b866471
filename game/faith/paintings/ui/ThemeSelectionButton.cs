/*
 * Switches the chamber window to its theme when clicked, and shows whether that theme is locked,
 * available or selected. The window calls ChangeState at each refresh, so the look follows the
 * theme it has settled on.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.Faith;

public class ThemeSelectionButton : Component
{
    public PaintingThemes PaintingTheme;

    /// <summary>What comes down when the theme is chosen.</summary>
    public SceneObject RTButton = null!;
    public SceneObject GOLocked = null!;
    public SceneObject GOActiveBg = null!;
    public SceneObject GOInactiveBg = null!;
    public float OffsetActive;

    public void OnThemeClicked() => Object.GetAbove<PaintingsChamberWindow>()?.SwitchTheme(PaintingTheme.ToString());

    /// <param name="theme">The one that is shown.</param>
    public void ChangeState(PaintingThemes theme)
    {
        var isAllowed = ServiceLocator.Get<IPaintingsManager>().GetAllowedThemes().Contains(PaintingTheme);
        // A locked theme is not drawn as active, even if the window has fallen back to it.
        var isActive = isAllowed && theme == PaintingTheme;
        Get<Button>()!.Interactable = isAllowed;
        GOLocked.SetActive(!isAllowed);
        GOActiveBg.SetActive(isActive);
        GOInactiveBg.SetActive(!isActive);
        RTButton.Rect!.AnchoredPosition = new(0, isActive ? -OffsetActive : 0);
    }
}

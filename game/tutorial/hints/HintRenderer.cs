using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Tutorial;

/// <summary>The advisor and the card with his words.</summary>
public class HintRenderer : Component
{
    private const string RefusalSound = "click_fail";
    private const float PopSeconds = 0.25f;

    public Label Text = null!;
    public Picture Icon = null!;

    /// <summary>For a hint that the player can put away.</summary>
    public SceneObject ReadButton = null!;

    /// <summary>How far its lower edge lies above that of the screen, for a hint at the bottom.</summary>
    public float AboveBottom = 232;

    /// <summary>How far its upper edge lies below that of the screen, for all others.</summary>
    public float BelowTop = 82;

    /// <param name="hint">None: the advisor leaves.</param>
    public void Show(HintConfig? hint)
    {
        Object.SetActive(hint != null);
        if (hint == null)
            return;
        Text.Text = hint.Text;
        Icon.Object.SetActive(!string.IsNullOrEmpty(hint.Icon));
        if (Icon.Object.ActiveSelf)
            Icon.Sprite = IconUtils.GetIcon(hint.Icon);
        ReadButton.SetActive(hint.DontShowAgain || hint.ShowMenuButtons);

        var rect = Object.Rect!;
        var isBelow = hint.HintPosition == HintManager.RenderTypes.Bottom;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f, isBelow ? 0 : 1);
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = isBelow ? AboveBottom : -BelowTop };
        Tweens.Cancel(Object);
        Object.LocalScale = new Vector3(0.7f);
        Object.ScaleTo(Vector3.One, PopSeconds, Ease.OutBack).InRealTime();
    }

    /// <summary>Draws the eye to the hint.</summary>
    public void Animate()
    {
        ServiceLocator.Get<ISoundManager>().PlaySound(RefusalSound);
        if (!Object.ActiveInHierarchy)
            return;
        Tweens.Cancel(Object);
        Object.LocalScale = Vector3.One;
        Object.PunchScale(new Vector3(0.1f), 2 * PopSeconds).InRealTime();
    }
}

namespace Tuppets.Tutorial;

/// <summary>The scene component that shows one tool tip at a time.</summary>
public interface IToolTipManager
{
    void HideToolTip();
}

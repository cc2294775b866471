namespace Tuppets.Tutorial;

public enum HintPriority
{
    Low,
    Normal,
    Important,
    Tutorial,
    TutorialFinished,
}

/// <summary>What the advisor says.</summary>
/// <param name="LifeTime">Seconds; 0: until it is hidden.</param>
/// <param name="DontShowAgain">Each player sees it once.</param>
public sealed record HintConfig(
    string HintType, string Text, string Icon, bool ShowMenuButtons, HintPriority Priority, float LifeTime, HintManager.RenderTypes HintPosition, bool DontShowAgain);

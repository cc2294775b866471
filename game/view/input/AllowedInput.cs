namespace Tuppets.View;

/// <summary>What the player may do with the things in the park. Moving the view is never forbidden.</summary>
[Flags]
public enum AllowedInput : uint
{
    None = 0,
    Click = 1,
    Press = 2,
    Drop = 4,
    All = 7,
}

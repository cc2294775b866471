using Engine;

namespace Tuppets.Tutorial;

/// <summary>Marks a button that a guide may hold back.</summary>
public class TutorialButton : Component
{
    /// <summary>The player may use it.</summary>
    public bool Active { get; set; } = true;
}

namespace Engine;

/// <summary>Holds for its object and everything below it.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Whether buttons and other controls react.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the pointer hits anything here, or what lies behind.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Makes groups further up count for nothing here.</summary>
    public bool IgnoresParents { get; set; }
}

/// <summary>Cuts off what reaches beyond its rectangle, for the eye and for the pointer.</summary>
public sealed class Mask : Component
{
    /// <summary>The uncovered area in the world.</summary>
    public Area WorldArea => Object.Rect?.WorldArea ?? default;
}

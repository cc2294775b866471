namespace Tuppets.Ui;

public enum SwipeDirection
{
    Horizontal,
    Vertical,
}

/// <summary>What a finished drag wants, named after the side from which the next page would come.</summary>
public enum SwipeTrigger
{
    None,
    Left,
    Right,
    Up,
    Down,
}

public enum ScrollDirection
{
    PREV = -1,
    NEXT = 1,
}

/// <summary>How pages come to rest.</summary>
public enum MovementType
{
    /// <summary>They glide and stay where they stop.</summary>
    Unrestricted,

    /// <summary>The current page springs into the view.</summary>
    Elastic,

    /// <summary>They glide, but the chosen page stays the current one.</summary>
    Clamped,
}

using System.Numerics;

namespace Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}

/// <summary>One finger in this frame; positions are pixels from the lower left corner of the screen.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Delta)
{
    /// <summary>False in the frame in which the finger left the screen.</summary>
    public bool IsDown => Phase is not (TouchPhase.Ended or TouchPhase.Cancelled);
}

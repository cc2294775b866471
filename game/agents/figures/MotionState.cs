namespace Tuppets.Agents;

/// <summary>What the legs of a figure do.</summary>
public enum MotionState
{
    Idle,
    StartWalk,
    Walk,
    StartTurnAround,
    StandTurn,
    StartStandTurn,
    TurnAround,
    Stop,
    PlayAnimation,
}

public enum MotionActionResult
{
    Success,

    /// <summary>Stopped, or sent elsewhere.</summary>
    Canceled,

    Failed,
}

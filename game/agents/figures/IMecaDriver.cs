using System.Numerics;
using Hollbek.Animations;

namespace Tuppets.Agents;

/// <summary>Where a figure wants to go and what it wants to play, asked once a frame by what moves it.</summary>
public interface IMecaDriver
{
    /// <summary>It stands and looks the wrong way.</summary>
    bool IsStandTurnRequested();

    /// <summary>The way leads back.</summary>
    bool IsTurnAroundRequested();

    bool IsWalkRequested();

    bool IsStopRequested();

    /// <summary>What the figure's place still lacks; none: nothing.</summary>
    bool IsMatchRequired(out Vector3? pos, out Quaternion? rot);

    /// <summary>Goes on to the next animation when the last one is done.</summary>
    void UpdateCurrentAnimation();

    AutoAnimationPlaybackItem? CurrentAnimation { get; }

    float MoveSpeed { get; }

    /// <summary>Degrees to the right.</summary>
    float MoveAngle { get; }

    /// <summary>Seconds in which one clip fades into the next.</summary>
    float CurrentClipFadeTime { get; }
}

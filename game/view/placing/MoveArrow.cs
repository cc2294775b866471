using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>An arrow beside the thing that is being placed.</summary>
public sealed class MoveArrow : Component
{
    /// <summary>In cells.</summary>
    public Vector2 Direction;
}

/// <summary>The player tapped an arrow.</summary>
public sealed class MoveArrowClickedMessage(object sender, Vector2 direction) : MessageBase(sender)
{
    public Vector2 Direction { get; } = direction;
}

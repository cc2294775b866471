using System.Numerics;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Asks for the view to move to a place in the world.</summary>
public sealed class FocusTransformMessage(Vector3 target, object sender) : IMessage
{
    public Vector3 Target { get; } = target;

    public object? Sender { get; } = sender;
}

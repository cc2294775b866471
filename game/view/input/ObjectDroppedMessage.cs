using Tuppets.Core;

namespace Tuppets.View;

/// <summary>The player dragged something out of a window and dropped it on an entity.</summary>
public sealed class ObjectDroppedMessage(object sender, object dropObject, GameEntity entity) : MessageBase(sender)
{
    public object DropObject { get; } = dropObject;

    public GameEntity Entity { get; } = entity;
}

namespace Tuppets.Core;

/// <summary>The entity looks different: its render state changed.</summary>
public sealed class EntityStateChangedMessage(object sender, GameEntity entity) : MessageBase(sender)
{
    public GameEntity Entity { get; } = entity;
}

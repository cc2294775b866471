using Engine;
using Tuppets.Core;

namespace Tuppets.Park;

public sealed class LevelLoadedMessage(object sender, SceneObject? level) : MessageBase(sender)
{
    /// <summary>The scene's root; none if it isn't named like the level.</summary>
    public SceneObject? Level { get; } = level;
}

/// <summary>A park, own or visited, stands with all that live in it.</summary>
public sealed class ParkMessage(object sender, IPark park) : MessageBase(sender)
{
    public IPark Park { get; } = park;
}

/// <summary>Follows <see cref="ParkMessage"/> a frame later; the loading screen goes next.</summary>
public sealed class CompleteParkHandledMessage(object sender) : MessageBase(sender);

/// <summary>Everything on newly bought ground stands.</summary>
public sealed class ParkExtendedMessage(object sender, IPark park, MongoId extensionId) : MessageBase(sender)
{
    public IPark Park { get; } = park;

    public MongoId ExtensionId { get; } = extensionId;
}

/// <summary>Asks for a visit.</summary>
public sealed class SwitchToFriendParkMessage(object sender, string userId, Action? callback) : IMessage
{
    public object Sender { get; } = sender;

    public string UserId { get; } = userId;

    /// <summary>Called when the park stands.</summary>
    public Action? Callback { get; } = callback;
}

/// <summary>Asks for the end of a visit.</summary>
public sealed class SwitchToOwnParkMessage(object sender, Action? callback) : IMessage
{
    public object Sender { get; } = sender;

    public Action? Callback { get; } = callback;
}

public sealed class ParkSwitchedMessage(Instance old, Instance @new, object sender, bool own) : IMessage
{
    public Instance Old { get; } = old;

    public Instance New { get; } = @new;

    public object Sender { get; } = sender;

    /// <summary>The player is back home.</summary>
    public bool IsOwn { get; } = own;
}

public abstract class GameEntityMessage(object sender, GameEntity gameEntity) : MessageBase(sender)
{
    public GameEntity GameEntity { get; } = gameEntity;
}

/// <summary>The player has added an object to the park.</summary>
public sealed class GameEntityBuiltMessage(object sender, GameEntity gameEntity) : GameEntityMessage(sender, gameEntity);

/// <summary>The player has put an object somewhere else; <see cref="EntityMovedMessage"/> tells every step on the way.</summary>
public sealed class GameEntityMovedMessage(object sender, GameEntity gameEntity, Cell old, Cell @new) : GameEntityMessage(sender, gameEntity)
{
    public Cell Old { get; } = old;

    public Cell New { get; } = @new;
}

public sealed class GameEntitySelectedMessage(object sender, GameEntity gameEntity) : GameEntityMessage(sender, gameEntity);

public sealed class EntityRotatedMessage(object sender, GameEntity entity) : MessageBase(sender)
{
    public GameEntity Entity { get; } = entity;
}

namespace Tuppets.Core;

/// <summary>Published after the entities were added.</summary>
public sealed class EntitiesAddedMessage(object sender, IReadOnlyList<GameEntity> entities, string layer) : MessageBase(sender)
{
    public IReadOnlyList<GameEntity> Entities { get; } = entities;

    public string Layer { get; } = layer;
}

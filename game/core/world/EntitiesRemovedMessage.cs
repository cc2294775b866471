namespace Tuppets.Core;

/// <summary>Published before the entities are removed: they still have all their modules.</summary>
public sealed class EntitiesRemovedMessage(object sender, IReadOnlyList<GameEntity> entities) : MessageBase(sender)
{
    public IReadOnlyList<GameEntity> Entities { get; } = entities;
}

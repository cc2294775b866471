namespace Tuppets.Core;

/// <summary>The entities of the player's own park: the bus tells when they come and go.</summary>
public class EntityManager(IMessageBus bus) : SilentEntityManager(bus)
{
    private readonly IMessageBus _messageBus = bus;

    public override void AddEntities(IEnumerable<GameEntity> entities, string layer)
    {
        var added = entities as GameEntity[] ?? entities.ToArray();
        base.AddEntities(added, layer);
        _messageBus.Publish(new EntitiesAddedMessage(this, added, layer));
    }

    public override void RemoveEntities(IEnumerable<GameEntity> entities)
    {
        var removed = entities as GameEntity[] ?? entities.ToArray();
        _messageBus.Publish(new EntitiesRemovedMessage(this, removed));
        base.RemoveEntities(removed);
    }
}

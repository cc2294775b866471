/*
 * Builds walking entities from an id, a path network and a record of any type. CreateEntity looks
 * up the definition stored under the id, sets look and position, adds the agent that moves the
 * creature, and then lets subclasses add modules. Definitions have to be registered before the
 * first creature is created.
 */
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>Builds creatures that walk through the park and have no template.</summary>
public abstract class CharacterFactory<TData>(IInstanceManager instanceManager, IMessageBus messageBus) : IGameObjectDefinitionRepository
{
    private readonly Dictionary<string, GameObjectDefinition> _definitions = [];

    protected IInstanceManager InstanceManager => instanceManager;

    protected IMessageBus MessageBus => messageBus;

    public virtual void ConditionallyAddGameObjectDefinition(string id, GameObjectDefinition definition) => _definitions[id] = definition;

    /// <summary>
    /// Throws a KeyNotFoundException for an unknown id, and so does CreateEntity, which starts with
    /// this lookup.
    /// </summary>
    public virtual GameObjectDefinition GetGameObjectDefinition(string id) => _definitions[id];

    public virtual void DeInitialize()
    {
    }

    /// <param name="id">Names the layout and the picture.</param>
    public GameEntity CreateEntity(string id, PathNetwork pathNetwork, TData record)
    {
        var definition = GetGameObjectDefinition(id);
        var entity = new GameEntity { Renderer = new MeshRenderModule(messageBus) { SpriteName = id, Layer = SilentEntityManager.LAYER_AGENT } };
        entity.Spatial = new SimpleSpatialModule(entity);
        entity.AddModule(definition);
        entity.AddModule(CreateAgentModule(id, pathNetwork));
        // Comes after the agent module, so an override finds definition, position and agent
        // already in place.
        AddModules(entity, record);
        return entity;
    }

    /// <summary>
    /// A creature just strolls unless a subclass returns an agent with other behaviours.
    /// </summary>
    protected virtual AgentModule CreateAgentModule(string id, PathNetwork pathNetwork) => new([new StrollBehaviour(pathNetwork)]);

    protected virtual void AddModules(GameEntity entity, TData record)
    {
    }
}

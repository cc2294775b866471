/*
 * Mirrors the entities of one layer as scene objects below its own object. Init fetches the
 * services, subscribes to the message bus and registers with the updater. From then on messages
 * report changes, while TimedUpdate works off the entities that wait in _toAdd. AddGameEntity
 * makes and places a root, then hands it to RecreateVisuals and AddGameEntityComponents, which are
 * empty here and left to subclasses. Moving, rebuilding and removing all find the root through
 * _objectsByEntity.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Developer;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>
/// Keeps one scene object for each entity of a layer and builds its picture anew when the entity changes. Entities know
/// nothing of it: their messages tell what happens to them.
/// </summary>
public abstract partial class EntityRenderComponent : Component, IUpdatable
{
    /// <summary>What the root object of every entity is a copy of.</summary>
    public SceneObject? GameObjectBasePrefab;

    /// <summary>
    /// TimedUpdate takes entities from the front. RemoveGameEntity strikes them out too, or an
    /// entity could be built after it was removed.
    /// </summary>
    private readonly List<GameEntity> _toAdd = [];
    private readonly Dictionary<string, List<SceneObject>> _gameObjectsWaitingForPrefab = [];
    /// <summary>
    /// An entry can outlast its scene object, so a root read from here goes through Alive() before
    /// it is used.
    /// </summary>
    private readonly Dictionary<GameEntity, SceneObject> _objectsByEntity = [];
    private readonly List<MessageSubscriptionToken> _subscriptions = [];
    private IResourceManager _resourceManager = null!;
    private PrefabRepository _prefabRepo = null!;
    private IInstanceManager _instanceManager = null!;
    private IGameObjectPool _gameObjectPool = null!;

    protected string LayerName { get; set; } = SilentEntityManager.LAYER_GAME_OBJECT;

    protected IInstanceManager InstanceManager => _instanceManager;

    protected IMessageBus EventBus { get; private set; } = null!;

    public virtual void SetUpdater(IUpdater updater) => updater.AddUpdatable(this);

    /// <summary>Builds what was added since the last frame.</summary>
    public virtual bool TimedUpdate(float dtime)
    {
        // Behind the loading screen a new park takes shape over several frames.
        var start = Stopwatch.GetTimestamp();
        // Time is checked between entities, so one that was begun is built to its end and the rest
        // wait for the next call.
        while (_toAdd.Count > 0 && World.System<Screen>().HasTime(start))
        {
            var entity = _toAdd[0];
            // Taken out before it is built, so that an entity whose content throws isn't tried
            // again each frame, holding up those behind it.
            _toAdd.RemoveAt(0);
            Guarded(entity, AddGameEntity);
        }
        return true;
    }

    public SceneObject? GetGameObjectByEntity(GameEntity entity) => _objectsByEntity.GetValueOrDefault(entity).Alive();

    protected override void Awake() => Init();

    protected override void OnDestroyed()
    {
        // Otherwise the bus would go on calling the handlers of a destroyed component.
        foreach (var subscription in _subscriptions)
            subscription.Dispose();
        ServiceLocator.Instance?.GetService<IUpdater>()?.RemoveUpdatable(this);
    }

    protected virtual void Init()
    {
        _prefabRepo = ServiceLocator.Get<PrefabRepository>();
        _resourceManager = ServiceLocator.Get<IResourceManager>();
        _instanceManager = ServiceLocator.Get<IInstanceManager>();
        _gameObjectPool = ServiceLocator.Get<IGameObjectPool>();
        EventBus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.AddRange(
        [
            EventBus.Subscribe<EntitiesAddedMessage>(OnEntitiesAdded),
            EventBus.Subscribe<EntityMovedMessage>(OnEntityMoved),
            EventBus.Subscribe<EntityRotatedMessage>(OnEntityRotated),
            EventBus.Subscribe<EntityFlippedMessage>(OnEntityFlipped),
            EventBus.Subscribe<EntitiesRemovedMessage>(OnEntitiesRemoved),
            EventBus.Subscribe<EntityStateChangedMessage>(OnEntityStateChanged),
            EventBus.Subscribe<EntityDeformedMessage>(message => RemoveAndRecreateVisuals(message.Entity)),
            EventBus.Subscribe<ResourceMessage>(OnResource),
            EventBus.Subscribe<ParkSwitchedMessage>(OnParkSwitched),
            EventBus.Subscribe<DeInitializeApplicationMessage>(OnDeInitialize),
        ]);
        // Comes after the services are fetched, because building an entity from TimedUpdate relies
        // on them.
        SetUpdater(ServiceLocator.Get<IUpdater>());
    }

    protected void AddGameEntity(GameEntity entity)
    {
        // A second root for the same entity would make the Add below throw and leave an unlisted
        // object in the scene.
        if (_objectsByEntity.ContainsKey(entity))
            return;
        var root = GameObjectBasePrefab is { } template ? Things.Copy(template, Object) : new SceneObject("", Object);
        root.Name = entity.Renderer.SpriteName;
        (root.Get<GameEntityComponent>() ?? root.Add<GameEntityComponent>()).GameEntity = entity;
        root.Accompany<GameEntityEditorComponent, GameEntity>(entity);
        // Listed before the picture is built: if that throws, RemoveGameEntity still finds the
        // half-built root.
        _objectsByEntity.Add(entity, root);
        // Must precede the visuals. VisualElementComponent adds its offset to the world position,
        // and turning the root afterwards would swing that offset along.
        UpdateTransformOfEntity(entity, root);
        RecreateVisuals(root, entity);
        AddGameEntityComponents(root, entity);
    }

    protected void RemoveGameEntity(GameEntity entity)
    {
        _toAdd.Remove(entity);
        // Ends here for an entity that was only queued. The entry is dropped even if its root has
        // already been destroyed.
        if (!_objectsByEntity.Remove(entity, out var root) || root.Alive() is null)
            return;
        RemoveVisuals(root, entity);
        root.Destroy();
    }

    protected virtual void AddGameEntityComponents(SceneObject root, GameEntity entity)
    {
    }

    /// <summary>Builds the picture as the entity is now.</summary>
    protected virtual void RecreateVisuals(SceneObject root, GameEntity entity)
    {
    }

    protected virtual void UpdateTransformOfEntity(GameEntity entity, SceneObject root)
    {
        var spatial = entity.Spatial;
        // The grid's Y runs towards negative Z: an entity at (3, 5) stands at (3, 0, -5).
        var position = new Vector3(spatial.X, 0, -spatial.Y);
        if (root.LocalPosition != position)
            root.LocalPosition = position;
        root.LocalScale = new Vector3(spatial.Scale);
        root.Turn = spatial.Rotation;
    }

    protected void UpdatePositionOfEntity(GameEntity entity)
    {
        if (GetGameObjectByEntity(entity) is { } root)
            UpdateTransformOfEntity(entity, root);
    }

    /// <summary>
    /// Root and transform stay, only the picture is exchanged. An entity still in the queue has no
    /// root and is skipped; it is built from its current state when its turn comes.
    /// </summary>
    protected void RemoveAndRecreateVisuals(GameEntity entity)
    {
        if (GetGameObjectByEntity(entity) is not { } root)
            return;
        RemoveVisuals(root, entity);
        RecreateVisuals(root, entity);
    }

    // One object with broken content must not take the others with it.
    private void Guarded(GameEntity entity, Action<GameEntity> action)
    {
        // Only the kinds of exception named below are logged and swallowed, any other goes on to
        // the caller. What was built before the fault stays in place.
        try
        {
            action(entity);
        }
        catch (Exception fault) when (fault is KeyNotFoundException or InvalidOperationException or ArgumentException)
        {
            World.Log.Error($"An object of the park can't be shown: {fault}");
        }
    }
}

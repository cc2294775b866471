/*
 * Creates park objects from a template and a record, and keeps the templates and layout
 * definitions of one kind of object. The public ways in, by template id, plan id or record, all
 * end in CreateEntity with template and record. That method completes the record, sets look and
 * position, adds modules and calls a last hook; subclasses change the result by overriding
 * ModifyData, AddModules and ModifyEntity. Templates and definitions must be registered
 * beforehand: an unknown template throws, while a missing definition is logged and gives null.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>Builds the entities of one kind of object from their records. Each kind adds its own modules.</summary>
public class GenericFactory<TTemplate, TData>(
    IMessageBus messageBus, string resourcePrefix, IBatchManager batchManager, ISoundManager soundManager)
    : IDunmarEntityFactory, IGameObjectDefinitionRepository
    where TTemplate : VOParkObjectTemplate
    where TData : VOParkObject, new()
{
    private readonly Dictionary<string, GameObjectDefinition> _definitions = [];

    public TemplateRepository<TTemplate> Templates { get; } = new();

    protected IMessageBus MessageBus => messageBus;

    protected IBatchManager BatchManager => batchManager;

    /// <summary>
    /// Implemented explicitly because the public methods return the narrower TTemplate; callers
    /// through the interface reach the same overridable lookup.
    /// </summary>
    VOParkObjectTemplate? IDunmarEntityFactory.GetTemplateByPlanID(string planId) => GetTemplateByPlanID(planId);

    VOParkObjectTemplate? IDunmarEntityFactory.GetTemplate(string templateId) => GetTemplate(templateId);

    public virtual GameEntity? CreateNewEntityByTemplateId(string templateId) =>
        CreateEntity(GetTemplate(templateId) ?? throw new KeyNotFoundException("No template found for template id " + templateId), NewRecord());

    /// <summary>The new object takes over id and place of the record, and nothing else.</summary>
    public virtual GameEntity? CreateNewEntityFromPlan(string planId, VOParkObject? record) => CreateNewEntityFromPlan(planId, record == null ? null : new TData
    {
        id = record.id,
        cell_x = record.cell_x,
        cell_y = record.cell_y,
        flipped = record.flipped,
        Rotation = record.Rotation,
        Scale = record.Scale,
    });

    /// <summary>
    /// Without a record the object starts from a fresh one, with scale 1 and the default position.
    /// </summary>
    public GameEntity? CreateNewEntityFromPlan(string planId, TData? record) =>
        CreateEntity(GetTemplateByPlanID(planId) ?? throw new KeyNotFoundException("No template found for planId " + planId), record ?? NewRecord());

    public virtual TTemplate? GetTemplateByPlanID(string planId) => Templates.GetTemplateByPlanID(planId);

    public virtual TTemplate? GetTemplate(string templateId) => Templates.GetTemplate(templateId);

    /// <summary>
    /// The cast throws an InvalidCastException when the record belongs to another kind of object.
    /// </summary>
    public virtual GameEntity? CreateEntity(VOParkObject record) => CreateEntity((TData)record);

    public GameEntity? CreateEntity(TData record) =>
        CreateEntity(GetTemplate(record.TemplateId) ?? throw new KeyNotFoundException("No template found for template id " + record.TemplateId), record);

    public GameEntity? CreateEntity(TTemplate template, TData record)
    {
        // Checked before anything is changed, so a failed call leaves the record untouched.
        // Callers have to expect null.
        if (!_definitions.TryGetValue(template.id, out var definition))
        {
            Logger.Log("No gameObject Definition found for " + template.id, LogLevel.Error);
            return null;
        }
        // Must come before position and modules, as both are built from the record. It changes the
        // caller's object, not a copy.
        ModifyData(template, record);
        var entity = new GameEntity
        {
            Renderer = new MeshRenderModule(messageBus) { SpriteName = resourcePrefix + "." + template.id, Layer = SilentEntityManager.LAYER_GAME_OBJECT },
        };
        // The position needs the entity, so it is set after construction and before modules are
        // added that may ask for it.
        entity.Spatial = CreateSpatial(entity, definition, record);
        // The same definition object is added to each entity of this template, so a change to it
        // would show in all of them.
        entity.AddModule(definition);
        AddModules(entity, template, record, definition);
        entity.CurrentState = GameEntityState.Default;
        ModifyEntity(entity, record);
        return entity;
    }

    /// <summary>
    /// Stores the definition under any condition: a second one with the same id replaces the first.
    /// </summary>
    public virtual void ConditionallyAddGameObjectDefinition(string id, GameObjectDefinition definition) => _definitions[id] = definition;

    public virtual GameObjectDefinition GetGameObjectDefinition(string id) => _definitions[id];

    /// <summary>Completes the record before anything reads it.</summary>
    protected virtual void ModifyData(TTemplate template, TData record)
    {
    }

    protected virtual void AddModules(GameEntity entity, TTemplate template, TData record, GameObjectDefinition definition)
    {
        entity.AddModule(new SpatialStatePublisherModule(messageBus));
        entity.AddModule(new SoundModule(soundManager));
        // Each component of the definition becomes one render state. The cast holds because
        // CreateEntity always sets a MeshRenderModule as renderer.
        foreach (var component in definition.Components)
            ((MeshRenderModule)entity.Renderer).AddStateInfo(new MeshRenderInfo
            {
                RenderState = component.state,
                VisualState = component.visualstate,
                Animation = component.animation,
                NextState = component.animationcompletestate,
                Effect = component.effect,
                WorkerActivity = component.workeractivity,
            });
    }

    /// <summary>The last step, on the complete entity.</summary>
    protected virtual void ModifyEntity(GameEntity entity, TData record)
    {
    }

    /// <summary>
    /// Does nothing unless the definition has blocking cells and a PathBlockerModule has been
    /// added, so subclasses call it after adding their modules.
    /// </summary>
    protected static void SetBlockingCells(GameEntity entity)
    {
        if (entity.GetModule<GameObjectDefinition>()?.blockingCells is { } cells)
            entity.GetModule<PathBlockerModule>()?.SetBlockingCells(cells);
    }

    /// <summary>
    /// Scale is set to 1 because a number left at its default would be 0 and the object would have
    /// no size.
    /// </summary>
    private static TData NewRecord() => new() { Rotation = 0, Scale = 1 };

    private static SpatialModule CreateSpatial(GameEntity entity, GameObjectDefinition definition, TData record)
    {
        var spatial = new SpatialModule(entity);
        // The cells are cloned because the definition is shared: turning or flipping one object
        // must not alter the layout of the others. Without an occupation an all-zero cell set is
        // used.
        spatial.Init(record.cell_x, record.cell_y, definition.occupation?.Clone() ?? new CellSet(0, 0, 0, 0, 0, 0), 0);
        spatial.Scale = record.Scale;
        spatial.Rotation = record.Rotation;
        // Flipping is an action on the module and not a value to assign, so it is done only when
        // the record asks for it, after position and rotation are set.
        if (record.flipped)
            spatial.Flip();
        return spatial;
    }
}

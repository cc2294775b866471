/*
 * Creates one factory per kind of object and routes each request by one of three keys: the
 * record's type, the manifest's name of the kind, or a plan or template id that the factories are
 * asked for in turn. Templates come in through HandlePrototypes and layouts through
 * ConditionallyAddGameObjectDefinition; both have to be there before entities can be built. Most
 * new entities then pass through Add, which puts them into the player's own park even while
 * another one is shown. Workers have layouts here but are otherwise reached through their own
 * getter.
 */
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Park;

/// <summary>Owns the factories of all kinds of park objects and finds the right one.</summary>
public class TuppetsFactoryManager : IFactoryManager, IInitializableFactoryManager, IGameObjectDefinitionRepositoryManager
{
    private readonly IInstanceManager _instanceManager;
    private readonly AnimalFactory _animals;
    private readonly DecorationFactory _decorations;
    private readonly PetsFactory _pets;
    private readonly EnclosureFactory _enclosures;
    private readonly BuildingFactory _buildings;
    private readonly MaterialSupplierFactory _materialSuppliers;
    private readonly ConstructionFactory _constructions;
    private readonly FieldFactory _fields;
    private readonly WorkerFactory _workers;
    private readonly ContainerFactory _containers;

    // Plans and templates are looked for in this order.
    private readonly IDunmarEntityFactory[] _factories;
    /// <summary>
    /// The keys are compared exactly, capitals included: "Pets" is found, "pets" is not.
    /// </summary>
    private readonly Dictionary<string, IGameObjectDefinitionRepository> _definitionsByType;
    /// <summary>
    /// Keyed by the exact class of the record. Workers are missing here and in the search list, so
    /// neither a record nor a plan leads to them.
    /// </summary>
    private readonly Dictionary<Type, IDunmarEntityFactory> _factoriesByRecord;

    public TuppetsFactoryManager(IMessageBus messageBus, IInstanceManager instanceManager, IBatchManager batchManager, ISoundManager soundManager)
    {
        _instanceManager = instanceManager;
        _animals = new AnimalFactory(instanceManager, messageBus, batchManager, soundManager);
        _decorations = new DecorationFactory(messageBus, batchManager, soundManager, instanceManager);
        _pets = new PetsFactory(messageBus, batchManager, soundManager);
        _enclosures = new EnclosureFactory(instanceManager, messageBus, batchManager, soundManager);
        _buildings = new BuildingFactory(messageBus, batchManager, soundManager, instanceManager);
        _materialSuppliers = new MaterialSupplierFactory(instanceManager, messageBus, batchManager, soundManager);
        _constructions = new ConstructionFactory(instanceManager, messageBus, batchManager, soundManager);
        _fields = new FieldFactory(instanceManager, messageBus, batchManager, soundManager);
        _workers = new WorkerFactory(instanceManager, messageBus);
        _containers = new ContainerFactory(messageBus, batchManager, soundManager, instanceManager);
        // A new kind has to be entered here and in both dictionaries, and its templates have to be
        // set and cleared below; each list serves different lookups.
        _factories = [_animals, _decorations, _pets, _enclosures, _buildings, _materialSuppliers, _constructions, _fields, _containers];
        _definitionsByType = new Dictionary<string, IGameObjectDefinitionRepository>
        {
            ["animal"] = _animals,
            ["decoration"] = _decorations,
            ["Pets"] = _pets,
            ["enclosure"] = _enclosures,
            ["building"] = _buildings,
            ["worker"] = _workers,
            ["materialsupplier"] = _materialSuppliers,
            ["construction"] = _constructions,
            ["field"] = _fields,
            ["container"] = _containers,
        };
        _factoriesByRecord = new Dictionary<Type, IDunmarEntityFactory>
        {
            [typeof(VOAnimal)] = _animals,
            [typeof(VODecoration)] = _decorations,
            [typeof(VOPets)] = _pets,
            [typeof(VOEnclosure)] = _enclosures,
            [typeof(VOBuilding)] = _buildings,
            [typeof(VOMaterialSupplier)] = _materialSuppliers,
            [typeof(VOConstruction)] = _constructions,
            [typeof(VOField)] = _fields,
            [typeof(VOContainer)] = _containers,
        };
    }

    /// <summary>
    /// A repository that already has templates ignores the new ones, so a second response changes
    /// nothing until ClearProtoypes has run. A list that is null leaves its repository as it was.
    /// </summary>
    public void HandlePrototypes(GetGamePrototypesResponse response)
    {
        _animals.Templates.SetTemplates(response.animals);
        _decorations.Templates.SetTemplates(response.decorations);
        _pets.Templates.SetTemplates(response.pets);
        _enclosures.Templates.SetTemplates(response.enclosures);
        _buildings.Templates.SetTemplates(response.buildings);
        _materialSuppliers.Templates.SetTemplates(response.materialSuppliers);
        _fields.Templates.SetTemplates(response.fields);
        _constructions.Templates.SetTemplates(response.constructions);
        _containers.Templates.SetTemplates(response.containers);
    }

    public void ClearProtoypes()
    {
        _animals.Templates.ClearTemplates();
        _decorations.Templates.ClearTemplates();
        _pets.Templates.ClearTemplates();
        _enclosures.Templates.ClearTemplates();
        _buildings.Templates.ClearTemplates();
        _materialSuppliers.Templates.ClearTemplates();
        _fields.Templates.ClearTemplates();
        _constructions.Templates.ClearTemplates();
        _containers.Templates.ClearTemplates();
    }

    /// <summary>
    /// Empties the repositories so that the next session's templates are accepted; filled ones
    /// would refuse them.
    /// </summary>
    public void DeInitialize()
    {
        ClearProtoypes();
        _workers.DeInitialize();
    }

    /// <summary>
    /// Looks up the runtime type, not its base types: a record of a class that is not listed, even
    /// one derived from a listed class, throws KeyNotFoundException.
    /// </summary>
    public GameEntity? CreateEntity(VOParkObject record) => _factoriesByRecord[record.GetType()].CreateEntity(record);

    public GameEntity? CreateEntityAndAdd(VOParkObject record) => Add(CreateEntity(record));

    /// <summary>
    /// The plan's id is matched against construction_plan_id of the finished objects' templates.
    /// When no factory knows it, the result is null and nothing is added.
    /// </summary>
    public GameEntity? CreateNewEntityFromPlan(VOParkObjectTemplate plan, VOParkObject? record) =>
        Add(FindFactory(plan.id)?.CreateNewEntityFromPlan(plan.id, record));

    /// <summary>
    /// Here the plan is itself the template of the site, so its id is used as a template id and no
    /// search is needed.
    /// </summary>
    public GameEntity? CreateNewConstructionFromPlan(VOParkObjectTemplate plan) => Add(_constructions.CreateNewEntityByTemplateId(plan.id));

    /// <summary>
    /// Unlike its neighbours it does not add the pet to a park; that is left to the caller.
    /// </summary>
    public GameEntity? CreateNewPetFromTemplateId(string templateId) => _pets.CreateNewEntityByTemplateId(templateId);

    /// <summary>
    /// Gives the template of the finished object, as the site's own factory is passed over in the
    /// search.
    /// </summary>
    public VOParkObjectTemplate? GetConstructionPlanResult(VOParkObjectTemplate plan) => FindFactory(plan.id)?.GetTemplateByPlanID(plan.id);

    /// <summary>
    /// The factories are asked one after another until the first has the template, construction
    /// sites included. The search is lazy, so those behind the match are not asked.
    /// </summary>
    public string GetPlanIdForTemplateId(string templateId) =>
        (_factories.Select(factory => factory.GetTemplate(templateId)).FirstOrDefault(template => template != null)
            ?? throw new ConfigMissingException("No factory with template id " + templateId + "!")).construction_plan_id;

    /// <summary>
    /// Finds a factory by its class or by an interface it implements. When several fit, it gives
    /// one of them, so T should be specific; for WorkerFactory it gives null.
    /// </summary>
    public T? GetFactory<T>()
        where T : class => _factoriesByRecord.Values.OfType<T>().FirstOrDefault();

    public WorkerFactory GetWorkerFactory() => _workers;

    /// <summary>
    /// An unknown kind stops the load with an exception that names it, rather than leaving objects
    /// without a layout.
    /// </summary>
    public void ConditionallyAddGameObjectDefinition(string type, string id, GameObjectDefinition definition)
    {
        if (!_definitionsByType.TryGetValue(type, out var definitions))
            throw new KeyNotFoundException("Could not add game object definition for type '" + type + "'");
        definitions.ConditionallyAddGameObjectDefinition(id, definition);
    }

    /// <summary>
    /// The kind must be one of the listed names, or the lookup throws.
    /// </summary>
    public GameObjectDefinition GetGameObjectDefinition(string type, string id) => _definitionsByType[type].GetGameObjectDefinition(id);

    /// <summary>Construction sites have the plans themselves for templates, so they don't count.</summary>
    private IDunmarEntityFactory? FindFactory(string planId) =>
        Array.Find(_factories, factory => factory != _constructions && factory.GetTemplateByPlanID(planId) != null);

    /// <summary>
    /// Passes null through, so callers can chain it onto a factory that built nothing.
    /// </summary>
    private GameEntity? Add(GameEntity? entity)
    {
        if (entity != null)
            _instanceManager.Own.EntityManager.AddEntity(entity);
        return entity;
    }
}

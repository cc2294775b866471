/*
 * Turns a building template and record into the modules that make the building work. CreateEntity
 * of the base class calls AddModules, which adds what buildings share, then the upgrade modules if
 * the template has stages, then those of the building type. Places where villagers work go through
 * AddJob, which pairs each with an assignment module. The record must have been completed by
 * ModifyData first, since slots, upgrades and the extension id are read from it. Blocking cells
 * are set last, once the path module exists.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;
using Tuppets.Workshops;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Park;

/// <summary>Builds buildings. What one can do is up to its type; taps reach the modules in the order in which they are added.</summary>
public partial class BuildingFactory(
    IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager, IInstanceManager instanceManager)
    : GenericFactory<VOBuildingTemplate, VOBuilding>(messageBus, "buildings", batchManager, soundManager)
{
    private const string WorkerActivity = "lumbering";

    /// <summary>
    /// Read anew on each use, so an entity gets the network of the instance that is current while
    /// it is built.
    /// </summary>
    private PathNetwork PathNetwork => instanceManager.Current.PathNetwork;

    protected override void AddModules(GameEntity entity, VOBuildingTemplate template, VOBuilding record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        // Only in the player's own park can a building be placed by input, and research buildings
        // and extensions are left out even there.
        if (instanceManager.IsOwn && template.building_type != BuildingType.RESEARCH && template.building_type != BuildingType.EXTENSION)
            entity.AddModule(new EntityPlacementModule(ServiceLocator.Get<IInputManager>(), false, MessageBus));
        entity.AddModule(new ConstructionPlacableModule(entity, instanceManager));
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        entity.AddModule(new GameEntityWobbleModule(EntityEffectValues.BUILDING_WOBBLE_MAGNITUDE, EntityEffectValues.BUILDING_WOBBLE_DURATION));
        // Created before the upgrade and type modules because they take it as an argument.
        var building = new BuildingDataProvider(entity, template, record);
        entity.AddModule(building);
        if (template.upgrades != null)
        {
            // The list can't be null here: ModifyData creates it whenever the template has
            // upgrades.
            var stages = new UpgradeModule(template.upgrades, record.Upgrades!, building, MessageBus, entity);
            entity.AddModule(stages);
            // The upgrade module fills two roles of the assignment, so it is passed twice; AddJob
            // does the same with a slot.
            entity.AddModule(new WorkingPlaceAssignmentModule(stages, stages, PathNetwork, WorkerActivity, MessageBus, ServiceLocator.Get<IFoodManager>()));
        }
        AddModulesOfType(entity, building, definition);
        // Has to follow the type modules, because it looks up the PathBlockerModule that they add.
        // Types without one, such as production, are left unchanged.
        SetBlockingCells(entity);
    }

    /// <summary>
    /// Chooses by the type string, as the data provider does for its commands. The order of the
    /// calls in a case is the order in which the modules are added.
    /// </summary>
    private void AddModulesOfType(GameEntity entity, BuildingDataProvider building, GameObjectDefinition definition)
    {
        var (template, record) = (building.Template, building.Data);
        switch (template.building_type?.TypeString)
        {
            case "production":
                entity.AddModule(new WorkingPlacePathModule(PathNetwork, AssignedDudes, definition.ValidCells));
                entity.AddModule(new ProductionEntityModule(entity));
                // Each slot becomes a working place of its own, so a building with three slots
                // gets three slot modules and three assignments. Locked slots are included.
                record.production_slots?.ForEach(slot => AddJob(entity, new ProductionSlotModule(slot)));
                break;
            case "research":
                AddResearch(entity, record);
                break;
            case "gathering":
                entity.AddModule(new GatheringPlaceModule(MessageBus));
                // All may come, but nobody walks through the fire.
                if (definition.blockingCells != null)
                    entity.AddModule(new PathBlockerModule(PathNetwork));
                break;
            case "extension":
                AddExtension(entity, record);
                entity.AddModule(new PathBlockerModule(PathNetwork));
                break;
            case "population":
                entity.AddModule(new LivingPlaceModule(building, PathNetwork, MessageBus));
                entity.AddModule(new LivingPlaceEntityModule(building));
                entity.AddModule(new PathBlockerModule(PathNetwork));
                break;
            case "storage":
                entity.AddModule(new StorageModule(ServiceLocator.Get<IProductManager>(), new VOStorage(template.StorageSpace)));
                entity.AddModule(new PathBlockerModule(PathNetwork));
                break;
            case "foodstorage":
                entity.AddModule(new FoodstorageModule());
                break;
            case "eventbuilding":
                entity.AddModule(new EventBuildingModule(MessageBus, entity));
                entity.AddModule(new WorkingPlacePathModule(PathNetwork, AssignedDudes, definition.ValidCells));
                break;
            case "repair":
                entity.AddModule(new WorkingPlacePathModule(PathNetwork, AssignedDudes, definition.ValidCells));
                entity.AddModule(new RepairEntityModule(entity));
                // All slots are prepared before the first module is made: PrepareRepair replaces
                // the slot's list of places with a sorted one, and the module should start from
                // that.
                record.repair_slots?.ForEach(PrepareRepair);
                record.repair_slots?.ForEach(slot => AddJob(entity, new RepairSlotModule(slot)));
                break;
            case "sacrifice":
                AddSacrifice(entity, template, record);
                break;
            // Catches unlisted types and templates without a type; such a building only blocks the
            // way.
            default:
                entity.AddModule(new PathBlockerModule(PathNetwork));
                break;
        }
    }

    private void AddResearch(GameEntity entity, VOBuilding record)
    {
        // CreateEntity adds the definition to the entity before AddModules runs, so it can be
        // looked up here instead of being passed in.
        entity.AddModule(new WorkingPlacePathModule(PathNetwork, AssignedDudes, entity.GetModule<GameObjectDefinition>()?.ValidCells));
        if (record.research_slots != null)
        {
            entity.AddModule(new ResearchEntityModule(entity));
            record.research_slots.ForEach(slot => AddJob(entity, new ResearchSlotModule(slot)));
        }
        // Praying doesn't depend on the research slots: a record with a praying slot gets these
        // modules even if its list of slots is null.
        if (record.PrayingSlot is { } praying)
        {
            entity.AddModule(new PrayingEntityModule(MessageBus, entity, ServiceLocator.Get<IProductManager>()));
            AddJob(entity, new PrayingModule(praying));
        }
    }

    private void AddExtension(GameEntity entity, VOBuilding record)
    {
        // ModifyData has set the extension id for this type, which is why null is ruled out here.
        // The provider is also what the energy module below works on.
        var extension = new ExtensionBuildingDataProvider(entity, record.extension_id!, record, instanceManager);
        entity.AddModule(extension);
        entity.AddModule(new UseEnergyModule(ServiceLocator.Get<IEnergyProvider>(), extension, MessageBus, ServiceLocator.Get<ICoroutineStarter>()));
        if (record.charged)
            entity.Renderer.State = "charged";
    }

    private void AddSacrifice(GameEntity entity, VOBuildingTemplate template, VOBuilding record)
    {
        entity.AddModule(new SacrificeEntityModule(MessageBus, entity));
        foreach (var slot in record.sacrifice_slots ?? [])
            entity.AddModule(new SacrificeSlotModule(slot));
        // A space of 0 means that the record was never filled, so both values come from the
        // template. Otherwise both are kept, including what stage boni have added; copying them
        // each time would undo those boni.
        if (record.sacrifice_space == 0)
        {
            record.sacrifice_space = template.sacrifice_space;
            record.max_sacrifices = template.max_sacrifices;
        }
    }

    /// <summary>
    /// Adds the place first and its assignment second, so the place comes earlier in the order of
    /// modules.
    /// </summary>
    private void AddJob(GameEntity entity, WorkingPlaceModule place)
    {
        entity.AddModule(place);
        entity.AddModule(new WorkingPlaceAssignmentModule(place, place, PathNetwork, WorkerActivity, MessageBus, ServiceLocator.Get<IFoodManager>()));
    }
}

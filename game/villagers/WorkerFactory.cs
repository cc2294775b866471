/*
 * Equips villagers with their modules and finds the cell where they appear. AddModules builds the
 * villager from its record and, if the record names a working place that exists, sets this as its
 * start. MoveWorker then leaves those at work alone and sends the others to a gathering place or
 * to the cell from FindArrivalCell. Both fall back on the fixed cells here when the level has no
 * component for focus and spawn.
 */
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Friends;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.View;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Villagers;

/// <summary>Builds villagers and puts them where they belong.</summary>
public class WorkerFactory(IInstanceManager instanceManager, IMessageBus messageBus) : CharacterFactory<IEmployee>(instanceManager, messageBus)
{
    private const int DefaultSpawnSize = 3;

    private static readonly Cell _middle = Cell.GetCell(106, 106, 0);
    private static readonly Cell _defaultSpawn = Cell.GetCell(96, 115, 0);

    /// <summary>
    /// Counts calls of MoveWorker, not cells handed out. Only its being 0 matters: it marks the
    /// first villager since the start or the last DeInitialize.
    /// </summary>
    private int _employeesSpawned;

    /// <summary>
    /// To a place with room where others meet, else near the level's spawn cell. The first villager goes to the middle of
    /// the view. Whoever works stays at work.
    /// </summary>
    public void MoveWorker(EmployeeDataProvider dataProvider)
    {
        if (!dataProvider.IsAssigned)
        {
            // The search begins at the spawn cell. Only when it finds no place with room does the
            // villager get a bare cell, and when that fails too it stays where it is.
            if (InstanceManager.Current.EntityManager.FindGatheringPlace(InstanceManager.FocusAndSpawnComponent?.SpawnCell ?? _defaultSpawn) is { } place)
            {
                dataProvider.Owner.Spatial.MoveTo(place.Owner.Spatial.Cell);
                // Takes its spot before the next one looks for room.
                dataProvider.Owner.GetModule<AgentModule>()?.Advance(0);
                dataProvider.CurrentGatheringPlace = place;
            }
            else if (FindArrivalCell(_employeesSpawned == 0) is { } cell)
            {
                dataProvider.Owner.Spatial.MoveTo(cell);
            }
        }
        // Counted for those at work as well, so if the first villager has a job, the second no
        // longer gets the middle of the view.
        _employeesSpawned++;
    }

    /// <param name="inTheMiddle">Where the view starts, if there is room.</param>
    /// <returns>None when the whole park is full.</returns>
    public Cell? FindArrivalCell(bool inTheMiddle = true)
    {
        var paths = InstanceManager.Current.PathNetwork;
        var level = InstanceManager.FocusAndSpawnComponent;
        var focus = level?.FocusCell ?? _middle;
        // The focus cell must be free for all path groups; if it isn't, the search below takes
        // over.
        if (inTheMiddle && paths.IsCellFree(focus, All))
            return focus;
        // Tries the surroundings of the spawn cell first, with a size of 3 if the level names
        // none, then the whole park. Null comes back only when both fail.
        return paths.GetRandomFreeCell(UnassignedDudes, level?.SpawnCell ?? _defaultSpawn, level?.SpawnSize ?? DefaultSpawnSize)
            ?? paths.GetRandomFreeCell(UnassignedDudes);
    }

    public override void DeInitialize()
    {
        base.DeInitialize();
        // Without this the first villager of the next park would not be placed in the middle.
        _employeesSpawned = 0;
    }

    /// <summary>Work comes first, then what the player wants, then company.</summary>
    protected override AgentModule CreateAgentModule(string id, PathNetwork pathNetwork) =>
        new([new WorkingBehaviour(pathNetwork), new EmployeeBehaviour(pathNetwork, MessageBus), new GatheringBehaviour(pathNetwork)]);

    protected override void AddModules(GameEntity entity, IEmployee record)
    {
        var equipment = ServiceLocator.Get<IEquipmentManager>();
        // Made first, because many of the modules below are given the provider in their
        // constructors.
        var provider = new EmployeeDataProvider(entity, MessageBus, record, equipment);
        entity.AddModule(provider);
        entity.AddModule(new SkillModule(provider, MessageBus));
        // A record without an inventory gets no inventory module at all.
        if (record.Inventory is { } inventory)
        {
            var pockets = new EmployeeInventoryModule(inventory, equipment);
            entity.AddModule(pockets);
            pockets.CheckInventory();
        }
        ServiceLocator.Get<IEmployeeManager>().AddMissingSkills(record);
        entity.AddModule(new EmployeeEffectModule(provider, MessageBus));
        // The type is checked first, which spares those without work the search through the park.
        // If the place no longer exists, the villager simply starts without work.
        if (record.workingPlaceType != WorkingPlaceType.NONE && FindWork(record) is { } work)
            provider.SetStartAssignment(work);
        entity.AddModule(new PinModule(MessageBus, InstanceManager));
        entity.AddModule(new ExperienceModule(record.Experience, MessageBus, ServiceLocator.Get<IExperienceLevelProvider>()));
        entity.AddModule(new AttachmentModule(ServiceLocator.Get<IGameObjectPool>()));
        entity.AddModule(new AnimationModule());
        entity.AddModule(new LifeSpanModule(record, MessageBus));
        entity.AddModule(new EmployeeDeathModule(provider, ServiceLocator.Get<IEmployeeManager>()));
        entity.AddModule(new EmployeeLivingPlaceModule(provider, MessageBus, InstanceManager.Current.EntityManager));
        entity.AddModule(new EmployeePartnerModule(provider, MessageBus));
        entity.AddModule(new EmployeeFriendBuffModule(MessageBus));
        entity.AddModule(new ColorSchemeModule
        {
            HairColor = ActorColors.Read(record.Colors.HairRGB),
            SkinColor = ActorColors.Read(record.Colors.SkinRGB),
            ClothColor = ActorColors.Read(record.Colors.ClothRGB),
            ShoeColor = ActorColors.Read(record.Colors.ShoeRGB),
            AccessoryColor = Engine.Color.White,
        });
        entity.AddModule(new DyeingModule());
        entity.AddModule(new ClothingModule());
        entity.Spatial.Rotation = 180;
    }

    private IWorkingPlaceAssignment? FindWork(IEmployee record)
    {
        // Goes through the entities of the game object layer one by one. An entity can hold
        // several working places, so each of its modules is compared, and both type and id must
        // match.
        foreach (var entity in InstanceManager.Current.EntityManager.GetEntitiesOfRendererLayer(SilentEntityManager.LAYER_GAME_OBJECT))
        {
            foreach (var place in entity.GetModules<IWorkingPlaceAssignment>())
            {
                if (place.WorkingPlaceType == record.workingPlaceType && place.WorkingPlaceId == record.WorkingPlaceId)
                    return place;
            }
        }
        return null;
    }
}

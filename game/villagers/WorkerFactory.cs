using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Villagers;

/// <summary>Builds villagers and puts them where they belong.</summary>
public class WorkerFactory(IInstanceManager instanceManager, IMessageBus messageBus) : CharacterFactory<IEmployee>(instanceManager, messageBus)
{
    private const int DefaultSpawnSize = 3;

    private static readonly Cell _middle = Cell.GetCell(106, 106, 0);
    private static readonly Cell _defaultSpawn = Cell.GetCell(96, 115, 0);

    private int _employeesSpawned;

    /// <summary>
    /// To a place with room where others meet, else near the level's spawn cell. The first villager goes to the middle of
    /// the view.
    /// </summary>
    public void MoveWorker(EmployeeDataProvider dataProvider)
    {
        var place = FindGatheringPlace();
        if (place != null)
        {
            dataProvider.Owner.Spatial.MoveTo(place.Spatial.Cell);
        }
        else if (FindFreeCell() is { } cell)
        {
            dataProvider.Owner.Spatial.MoveTo(cell);
        }
        _employeesSpawned++;
    }

    public override void DeInitialize()
    {
        base.DeInitialize();
        _employeesSpawned = 0;
    }

    protected override AgentModule CreateAgentModule(string id, PathNetwork pathNetwork) =>
        new([new WorkingBehaviour(pathNetwork), new EmployeeBehaviour(pathNetwork, MessageBus), new GatheringBehaviour(pathNetwork)]);

    protected override void AddModules(GameEntity entity, IEmployee record)
    {
        entity.AddModule(new EmployeeDataProvider(entity, MessageBus, record, ServiceLocator.Instance.GetService<IEquipmentManager>()));
        entity.AddFeature("PinModule");
        entity.AddModule(new AnimationModule());
        var colors = record.Colors;
        entity.AddModule(new ColorSchemeModule
        {
            HairColor = Color(colors.HairRGB),
            SkinColor = Color(colors.SkinRGB),
            ClothColor = Color(colors.ClothRGB),
            ShoeColor = Color(colors.ShoeRGB),
            AccessoryColor = Engine.Color.White,
        });
        entity.AddModule(new ClothingModule());
        entity.Spatial.Rotation = 180;

        static Color Color(List<float> rgb) => rgb is [var r, var g, var b, ..] ? Engine.Color.Of(r, g, b) : Engine.Color.White;
    }

    private GameEntity? FindGatheringPlace()
    {
        foreach (var building in InstanceManager.Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS))
        {
            if (building.GetModule<GatheringPlaceModule>()?.HasPlace() == true)
            {
                return building;
            }
        }
        return null;
    }

    private Cell? FindFreeCell()
    {
        var paths = InstanceManager.Current.PathNetwork;
        var level = InstanceManager.FocusAndSpawnComponent;
        var focus = level?.FocusCell ?? _middle;
        if (_employeesSpawned == 0 && paths.IsCellFree(focus, All))
        {
            return focus;
        }
        return paths.GetRandomFreeCell(UnassignedDudes, level?.SpawnCell ?? _defaultSpawn, level?.SpawnSize ?? DefaultSpawnSize)
            ?? paths.GetRandomFreeCell(UnassignedDudes);
    }
}

/*
 * Builds a park with a working EmployeeManager around which villager tests can play. The
 * constructor registers the manager and fakes of the services beside it, loads the body parts,
 * subscribes its own counters and only then initialises the manager and answers it with the
 * tables. A test usually puts villagers in with Arrive and goes on with AddHouse, Reward, Tick or
 * messages on the session's bus. What is published there is gathered in Changes and Popups for the
 * test to check.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.App.Tests;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Park.Tests;
using Tuppets.Progress;
using Tuppets.Tests;
using Tuppets.Ui;

namespace Tuppets.Villagers.Tests;

/// <summary>The own park with its villagers, a small table of names, skills and levels, and a few shapes and colours.</summary>
public sealed class Tribe : IDisposable
{
    /// <summary>
    /// Names with gender 0 are for men and with gender 1 for women, which is why Man and Woman use
    /// ugg and ooma unless told otherwise. The traps skill comes without a bonus or a highest
    /// level.
    /// </summary>
    public const string Tables = """
        {"result":{"ExperienceInfos":[{"level":1,"experience":0,"experience_points":0,"life_phase":1},{"level":2,"experience":20,"experience_points":1,"life_phase":1},
        {"level":3,"experience":90,"experience_points":2,"life_phase":3}],
        "SkillInfos":[{"_id":"digger","skill_type":"harvest_material","bonus_per_level":0.05,"max_level":10},{"_id":"traps","skill_type":"hunting_traps"}],
        "EmployeeNames":[{"_id":"ugg","gender":0},{"_id":"bonk","gender":0},{"_id":"ooma","gender":1},{"_id":"ala","gender":1}]}}
        """;

    /// <summary>
    /// For men the life phase decides: face_a ends with phase 2, face_b starts with phase 3 and
    /// face_c fits all four. Men made by this class are in phase 3 unless told otherwise and wear
    /// face_b.
    /// </summary>
    private const string Shapes = """
        <manifest><bodyparts gender="Male"><parts type="face"><part id="face_a" minPhase="1" maxPhase="2"/><part id="face_b" minPhase="3" maxPhase="4"/>
          <part id="face_c" minPhase="1" maxPhase="4"/></parts>
        <parts type="hat"><part id="hat_x" minPhase="1" maxPhase="4" category="cloth"/></parts></bodyparts>
        <bodyparts gender="female"><parts type="face"><part id="face_a" minPhase="1" maxPhase="4"/></parts></bodyparts></manifest>
        """;

    /// <summary>
    /// Filled by the faked reward manager when a handler is registered; Reward calls the handlers
    /// from here, without a real reward.
    /// </summary>
    private readonly Dictionary<RewardType, RewardHandler> _rewards = [];

    public Tribe(bool withTables = true)
    {
        // Another test on this thread may have left somebody selected.
        EmployeeDataProvider.CurrentSelected = null;
        var services = Session.Services;
        Session.Constants["employee_max_lifespan"] = 1000;
        // A villager of phase 3 has age 200 and is old enough for a partner, one of phase 2 has
        // age 100 and is not.
        Session.Constants["employee_needs_partner_start_age"] = 150;
        // The phases start at 0, 100, 200 and 300. Villager works out ages by the same formula, so
        // both have to change together.
        for (var phase = 1; phase <= 4; phase++)
            Session.Constants[$"employee_life_phase_{phase}_start"] = (phase - 1) * 100;
        // The fake hands over the call's arguments in order, the type first and the handler
        // second. A later handler for the same type replaces the earlier one.
        var rewards = Fake.Of<IRewardManager>(("AddRewardHandler", type => _rewards[(RewardType)type[0]!] = (RewardHandler)type[1]!));
        Manager = new EmployeeManager(Session.Bus, new EmployeeService(Session.Gateway), Yard.Park, rewards);
        services.RegisterInstance<IEmployeeManager>(null, Manager);
        services.RegisterInstance<IExperienceLevelProvider>(null, Manager);
        // Limit is read anew at each call, so a test can change it after the tribe has been built.
        services.RegisterInstance(null, Fake.Of<IEvoLevelProvider>(("EvoLevel", _ => new VOEvoLevel { PopulationLimit = Limit })));
        Color[] palette = [Color.Of(1, 0, 0), Color.Of(0, 0, 1)];
        // Each property of the interface answers with red and blue, in a fresh list each time, so
        // a caller that changes its list spoils no other.
        ActorFactory.SetFactoryConfig(Fake.Of<IActorFactoryConfig>([.. ColorNames.Select(name => (name, (Func<object?[], object?>)(_ => palette.ToList())))]));
        // Each bodyparts element holds the parts of one gender and is loaded by itself.
        foreach (var element in new XmlGraphSerializerFactory().CreateSerializer("manifest", Shapes).GetChildNodes("bodyparts"))
            Manager.Load(element);
        // Arrive asks the factory for a worker by the gender's name in lower case, so both names
        // must be defined before anybody arrives.
        Yard.Define("worker", "male", "").Define("worker", "female", "");
        // Subscribed before Initialize, so that whatever is announced from then on is counted.
        _ = Session.Bus.Subscribe<EmployeesChangedMessage>(_ => Changes++);
        _ = Session.Bus.Subscribe<ShowPopupMessage>(Popups.Add);
        Manager.Initialize();
        // Without the tables the manager stays unanswered, and a test can see how it behaves
        // before they come or send them itself through Session.
        if (withTables)
            Session.Answer(Tables);
    }

    private static IEnumerable<string> ColorNames => typeof(IActorFactoryConfig).GetProperties().Select(property => property.Name);

    /// <summary>
    /// Set by an initialiser, which runs before the constructor's body; the constructor already
    /// needs the session that hangs on it.
    /// </summary>
    public Yard Yard { get; } = new();

    public Session Session => Yard.Park.Session;

    public EmployeeManager Manager { get; }

    public VOPark Record => Yard.Park.ParkData;

    /// <summary>As many villagers as the player's epoch allows.</summary>
    public int Limit { get; set; } = 10;

    /// <summary>How often the list was announced.</summary>
    public int Changes { get; private set; }

    /// <summary>Farewells that wait for the player.</summary>
    public List<ShowPopupMessage> Popups { get; } = [];

    public IEnumerable<IEmployee> Villagers => Manager.GetEmployees();

    /// <summary>
    /// Copied to an array, so a test may add or remove villagers while it goes through them.
    /// </summary>
    public IEnumerable<GameEntity> Entities => Yard.Park.Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.EMPLOYEES).ToArray();

    public static VOEmployee Man(string id, string name = "ugg", uint phase = 3) => Villager(id, Gender.Male, name, phase);

    public static VOEmployee Woman(string id, string name = "ooma", uint phase = 3) => Villager(id, Gender.Female, name, phase);

    /// <summary>Lets the park arrive with these villagers in it.</summary>
    public Tribe Arrive(params VOEmployee[] villagers)
    {
        // The record, the count and the entities are all complete before the ParkMessage goes out,
        // so its subscribers find the whole tribe at once.
        Record.Employees = [.. villagers];
        Record.CurrentPopulation = villagers.Length;
        foreach (var villager in villagers)
        {
            var workers = Yard.Factories.GetWorkerFactory();
            var entity = workers.CreateEntity(villager.Gender.ToString().ToLowerInvariant(), Yard.Paths, villager);
            Yard.Park.Own.EntityManager.AddEntity(entity);
            workers.MoveWorker(entity.GetModule<EmployeeDataProvider>()!);
        }
        Session.Bus.Publish(new ParkMessage(this, Record));
        return this;
    }

    /// <summary>
    /// Throws when no villager in the park has this id, so a mistyped id shows here and not later
    /// as a null.
    /// </summary>
    public EmployeeDataProvider Of(string id) => Entities.Select(entity => entity.GetModule<EmployeeDataProvider>()!).First(villager => villager.Id == id);

    /// <summary>
    /// Call it after Arrive: only villagers that are already in the record learn where they live.
    /// The couple are entered both as inhabitants and as the couple.
    /// </summary>
    public void AddHouse(string id, params string[] couple)
    {
        var family = new VOFamilyInfo { Employees = [.. couple.Select(one => (MongoId)one)], Couple = [.. couple.Select(one => (MongoId)one)] };
        Yard.Build(new VOBuildingTemplate { building_type = BuildingType.POPULATION }, new VOBuilding { id = id, cell_x = 20, cell_y = 20, Scale = 1, FamilyInfo = family });
        foreach (var villager in Record.Employees.Where(villager => couple.Contains(villager.Id)))
            villager.LivingPlaceId = id;
    }

    /// <summary>
    /// The parameter becomes a key with an empty value; without one the handler gets nothing at
    /// all. Throws if no handler for employees was registered.
    /// </summary>
    public void Reward(string? parameter = null) => _rewards[RewardType.Employee](parameter == null ? [] : new() { [parameter] = "" });

    public void Tick() => Session.Bus.Publish(new SimTickMessage(this, new ParkState()));

    public void Dispose()
    {
        EmployeeDataProvider.CurrentSelected = null;
        Yard.Dispose();
    }

    /// <summary>
    /// The age is the first one of the phase: phase 3 gives (3 - 1) * 100 = 200. Phases count from
    /// 1; the number is unsigned, so 0 would wrap round to a huge age.
    /// </summary>
    private static VOEmployee Villager(string id, Gender gender, string name, uint phase) => new()
    {
        id = id,
        Gender = gender,
        EmployeeNameId = name,
        LifePhase = phase,
        Age = (phase - 1) * 100,
        LifeSpan = 1000,
        WorkerType = WorkerType.External,
        Parts = [gender == Gender.Male ? "face_b" : "face_a"],
    };
}

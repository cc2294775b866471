using System.Collections;
using Engine;
using Tuppets.Core;
using Tuppets.Core.Tests;
using Tuppets.Tests;

namespace Tuppets.App.Tests;

/// <summary>A world with the services that every part of the game rests on, and a server that the test plays itself.</summary>
public class Session : IDisposable
{
    // Many parts ask for these. A test to which one matters puts its own in its place.
    private static readonly Type[] _bystanders =
    [
        typeof(IInputManager), typeof(IGameObjectPool), typeof(Progress.IEnergyProvider), typeof(Progress.IEvoLevelProvider), typeof(Progress.IExperienceLevelProvider),
        typeof(Ui.ISoundManager), typeof(Ui.ISettingsManager), typeof(Challenges.ITimeChallengeManager), typeof(Items.IProductManager), typeof(Items.IFoodManager),
        typeof(Shop.IPaymentManager), typeof(Villagers.IEmployeeManager), typeof(Park.IInstanceManager), typeof(Park.IExtensionManager),
        typeof(Items.IEquipmentManager), typeof(Progress.IStatistics), typeof(Progress.IRewardManager), typeof(Progress.ITaskFactory), typeof(Faith.IContainerManager),
        typeof(Workshops.IProductionManager), typeof(Workshops.IResearchManager),
    ];

    /// <summary>
    /// Ends the use of Services by the locator when disposed.
    /// </summary>
    private readonly IDisposable _locator;

    public Session(WorldSettings? settings = null)
    {
        // Comes first, because the scene object for StartUp is made below without being handed a
        // world. Services, Transport, Constants, Player and Ends exist by now, as property
        // initializers run before this body.
        World = new World(settings);
        _locator = ServiceLocator.Use(Services);
        Bus = new MessageBus();
        Services.RegisterInstance<IMessageBus>(null, Bus);
        Services.RegisterInstance<ILocalization>(null, new Texts());
        Services.RegisterInstance<IGameConstants>(null, Constants);
        Services.RegisterInstance<IUserManager>(null, new User(this));
        StartUp = new SceneObject("start").Add<Starter>();
        Services.RegisterInstance<ICoroutineStarter>(null, StartUp);
        Gateway = new RemoteServices(new GameJsonConverter(), Transport, Bus);
        Services.RegisterInstance<IRemoteServices>(null, Gateway);
        // Registers a way to make each fake instead of the fake itself. The loop variable is new
        // in each turn, so every factory keeps its own type.
        foreach (var service in _bystanders)
            Services.GetOrCreateEntry(service, null).FactoryMethod = _ => Fake.Silent(service);
        // The subscription is not kept, because the bus belongs to this session and is given up
        // with it.
        _ = Bus.Subscribe<TerminateGameMessage>(Ends.Add);
    }

    public World World { get; }

    public ServiceManager Services { get; } = new();

    public MessageBus Bus { get; }

    public Starter StartUp { get; }

    public FakeWebMessageQueue Transport { get; } = new();

    public RemoteServices Gateway { get; }

    public Numbers Constants { get; } = new();

    /// <summary>
    /// Read anew through User on each request, so a test may set it after the session was built.
    /// </summary>
    public TimeSpan ClientServerTimeDiff { get; set; }

    public GetUserResponse Player { get; } = new() { Id = "player", EvoLevel = 1 };

    /// <summary>Every end of the session that was asked for.</summary>
    public List<TerminateGameMessage> Ends { get; } = [];

    /// <summary>Answers the oldest request that has no answer yet.</summary>
    public void Answer(string reply)
    {
        // Needs at least one open request in Sent. Once the reply is noted and the request
        // removed, the update makes the gateway process the reply within this call, so a test can
        // check the outcome on the next line.
        Transport.Answer(Transport.Sent[0], reply);
        Transport.Sent.RemoveAt(0);
        Gateway.TimedUpdate(0);
    }

    public void Dispose()
    {
        // Goes backwards through the set-up: the locator lets go of the services before the world
        // closes.
        _locator.Dispose();
        World.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// A dictionary that is itself the service: a test writes Constants["key"] = 5 and the game
    /// reads 5. A key that was not set throws KeyNotFoundException in GetNumber, so a test must
    /// supply each constant its code reads. It counts as initialized from the start.
    /// </summary>
    public sealed class Numbers : Dictionary<string, float>, IGameConstants
    {
        public int PriorityNum => 1;

        public InitPriority Priority => InitPriority.PreInit;

        public bool IsInitialized => true;

        public float GetNumber(string key) => this[key];

        public bool HasNumber(string key) => ContainsKey(key);

        public void Initialize()
        {
        }

        public void DeInitialize()
        {
        }

        public void InitPhase(InitPriority phase)
        {
        }
    }

    public sealed class Starter : Component, ICoroutineStarter, IStartUp
    {
        /// <summary>
        /// Callers stop a routine by its enumerator while the engine wants its Routine, so this
        /// leads from one to the other.
        /// </summary>
        private readonly Dictionary<IEnumerator, Routine> _running = [];

        public string? Language { get; set; }

        public string AnimationVersion { get; set; } = "";

        public int AssetBundlesVersion { get; set; }

        public string? Content { get; private set; }

        /// <summary>
        /// Keeps the joined address for the test to check; a null manifest adds nothing to it.
        /// </summary>
        public void SetContentLocations(string cdn, string? pathToManifest) => Content = cdn + pathToManifest;

        /// <summary>
        /// Starting the same enumerator again replaces its entry, so a later stop reaches the
        /// newest Routine.
        /// </summary>
        public void StartCoroutine(IEnumerator routine) => _running[routine] = StartRoutine(routine);

        public void StopCoroutine(IEnumerator routine) => StopRoutine(_running.GetValueOrDefault(routine));
    }

    /// <summary>
    /// Gives each key back in angle brackets, so "hut" becomes "&lt;hut&gt;" and a test sees which
    /// text was asked for without any language file. Tokens and parameters leave no trace in the
    /// result.
    /// </summary>
    private sealed class Texts : ILocalization
    {
        public int PriorityNum => 0;

        public InitPriority Priority => InitPriority.PreInit;

        public bool IsInitialized => true;

        public string GetString(string key) => $"<{key}>";

        public string GetString(string key, IReadOnlyDictionary<string, string>? tokens) => GetString(key);

        public string GetString(string key, string[]? parameterTuples) => GetString(key);

        /// <summary>
        /// Hands the text over at once, within the call, so no test has to wait for it.
        /// </summary>
        public void GetStringLazyInit(Action<string> property, string key, IReadOnlyDictionary<string, string>? tokens) => property(GetString(key));

        public bool HasKey(string key) => true;

        public void Initialize()
        {
        }

        public void DeInitialize()
        {
        }

        public void InitPhase(InitPriority phase)
        {
        }
    }

    /// <summary>
    /// Offers only the time difference and the player. The login and account calls throw, so a test
    /// that strays into them fails on the spot instead of going on with a half-working login.
    /// </summary>
    private sealed class User(Session session) : IUserManager
    {
        public TimeSpan ClientServerTimeDiff => session.ClientServerTimeDiff;

        /// <summary>
        /// Implemented explicitly because a class named User can not have a member of the same
        /// name.
        /// </summary>
        IUser IUserManager.User => session.Player;

        public void Login(string customUniqueIdentifier) => throw new NotSupportedException();

        public void ValidateLogin(string username, string password, string uniqueId) => throw new NotSupportedException();

        public void LoginWithSessionId(string sessionId) => throw new NotSupportedException();

        public void ValidateVersion() => throw new NotSupportedException();

        public void SetAccount(string username, string password) => throw new NotSupportedException();

        public void ValidateUsername(string username) => throw new NotSupportedException();

        public void GetContentLocation() => throw new NotSupportedException();

        public void ConnectPortalAccount(string username, string password) => throw new NotSupportedException();

        public void LoginWithPortalData(string username, string password) => throw new NotSupportedException();

        public void RegisterPortalAccount(string username, string password, string email) => throw new NotSupportedException();

        public void LoginSteam(string sessionTicket, string steamUserName) => throw new NotSupportedException();
    }
}

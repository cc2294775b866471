/*
 * Builds a small game from the core's services and plays it frame by frame. The constructor
 * registers the services, and the Activated handler configures each one and hooks it up to updater
 * and initializer as it is built. LoadManifest then gives Garden its seeds, InitializeAll plants
 * them and lets Race ask for the best score, and Step moves time on. Race starts only when the
 * test has answered through _net. The manifest has to come before InitializeAll, because Garden
 * reads its seeds just once, while initializing.
 */
using Resource;

namespace Tuppets.Core.Tests;

/// <summary>A game of a few classes on the core alone: snails race to the cabbages that a manifest names, and the server keeps the score.</summary>
public sealed class SmallGameTests : IDisposable
{
    private const string Manifest = """<manifest><garden width="4"><cabbage x="3" y="1"/><cabbage x="2" y="0"/></garden><weather/></manifest>""";

    private readonly ServiceManager _services = new();
    private readonly FakeWebMessageQueue _net = new();
    private readonly IDisposable _locator;

    public SmallGameTests()
    {
        _locator = ServiceLocator.Use(_services);
        // Has to be attached before the first GetService below, or the services built by it would
        // miss their wiring. The handler asks for services itself, which builds the updater or
        // initializer when one is first needed.
        _services.Activated += service =>
        {
            (service as IConfigurable)?.Configure(new Settings());
            (service as IUpdatable)?.SetUpdater(_services.GetService<IUpdater>());
            if (service is IInitializable initializable)
                _services.GetService<IInitializer>().RegisterInitializable(initializable, 0);
        };
        _services.RegisterSingleton<IInitializer, ApplicationInitializer>();
        _services.RegisterSingleton<IUpdater, ApplicationUpdater>();
        _services.RegisterSingleton<IMessageBus, MessageBus>();
        _services.RegisterSingleton<Race, Race>();
        _services.RegisterSingleton<Garden, Garden>();
        _services.RegisterSingleton<ScoreService, ScoreService>();
        _services.RegisterSingleton<IRemoteServices, RemoteServices>();
        _services.RegisterSingleton<IJsonConverter, PlainJson>();
        _services.RegisterSingleton<IGraphSerializerFactory, XmlGraphSerializerFactory>();
        _services.RegisterSingleton<IManifestLoader, ManifestLoader>();
        _services.RegisterInstance<IWebMessageQueue>(null, _net);
        // Ties the garden element of the manifest to Garden. This already builds the manifest
        // loader and the garden, before LoadServices builds the rest.
        _services.GetService<IManifestLoader>().AddLoader("garden", _services.GetService<Garden>());
        _services.LoadServices();
    }

    public void Dispose() => _locator.Dispose();

    [Fact]
    public void Snails_race_and_the_server_keeps_the_score()
    {
        var (garden, race) = (_services.GetService<Garden>(), _services.GetService<Race>());
        _services.GetService<IManifestLoader>().LoadManifest(Manifest);
        _services.GetService<IInitializer>().InitializeAll();
        Step(5);
        // Without an answer from the server Race stays uninitialized, however many frames go by.
        Assert.False(race.IsInitialized);
        // The id is not fixed, so its digits and the closing brace are cut off before comparing:
        // with the id 12 the last three characters go.
        Assert.Equal("""{"source":"score","method":"best","params":["snail"],"id":""", _net.Sent.Single().postData![..^(_net.Sent[0].requestId.ToString().Length + 1)]);

        _net.Answer(_net.Sent[0], "7");
        Step(3);
        Assert.True(race.IsInitialized);
        Assert.Equal(7, race.Best);

        // The snail needs seven moves: 1 0, 2 0 with the first cabbage, 3 0, 0 1, 1 1, 2 1 and 3 1
        // with the second. Ten frames are more than enough.
        Step(10);
        Assert.Equal(["snail at 2 0", "snail at 3 1"], race.Eaten);
        Assert.Empty(garden.Beds.GetEntitiesOfRendererLayer(Garden.Cabbages));
        // The snail is still on the last cabbage's cell although frames were left, so it has
        // stopped moving.
        Assert.Single(garden.Beds.GetNonGroundEntitiesAt(Cell.GetCell(3, 1, 0), true));
    }

    private void Step(int frames)
    {
        for (var i = 0; i < frames; i++)
            _services.GetService<IUpdater>().Update(1);
    }

    /// <summary>Phase 0: grows what the manifest names.</summary>
    private sealed class Garden(IMessageBus bus) : InitializableService(bus), IGraphLoader
    {
        public const string Cabbages = "Cabbages";

        private readonly List<(int X, int Y)> _seeds = [];

        public EntityManager Beds { get; } = new(bus);

        /// <summary>
        /// Only stores the positions; planting waits for InitializeSelf. A missing coordinate
        /// counts as 0, and other child elements are skipped.
        /// </summary>
        public void Load(IGraphSerializer data)
        {
            foreach (var node in data.GetChildNodes("cabbage"))
                _seeds.Add((int.Parse(node.GetAttribute("x", "0")), int.Parse(node.GetAttribute("y", "0"))));
        }

        /// <summary>
        /// Gives the entity its look, place and publisher before adding it to Beds, so the manager
        /// receives a complete entity. Race uses this for the snail too.
        /// </summary>
        public GameEntity Put(string layer, int x, int y)
        {
            var entity = new GameEntity { Renderer = new Look { Layer = layer } };
            entity.Spatial = new SpatialModule(entity);
            entity.Spatial.Init(x, y, new CellSet(0, 0, 1, 1, 0, 1), 0);
            entity.AddModule(new SpatialStatePublisherModule(_bus));
            Beds.AddEntity(entity);
            return entity;
        }

        protected override void InitializeSelf()
        {
            foreach (var (x, y) in _seeds)
                Put(Cabbages, x, y);
            // Planting is finished within this call, so the flag is set at once, unlike in Race.
            IsInitializedSelf = true;
        }

        protected override void DeInitializeSelf() => Beds.Dispose();
    }

    /// <summary>Phase 1: starts when the server has told the best time; the snail then moves a cell in each step.</summary>
    private sealed class Race(IMessageBus bus, Garden garden, ScoreService scores) : InitializableService(bus), IUpdatable
    {
        /// <summary>
        /// Null until InitializeSelf has run; TimedUpdate does not touch it before IsInitialized is
        /// true.
        /// </summary>
        private GameEntity _snail = null!;

        public override int PriorityNum => 1;

        public int Best { get; private set; }

        public List<string> Eaten { get; } = [];

        public void SetUpdater(IUpdater updater) => updater.AddUpdatable(this);

        public bool TimedUpdate(float dtime)
        {
            // Returning true keeps the updates coming while the answer is awaited.
            if (!IsInitialized)
                return true;
            var (from, width) = (_snail.Spatial.Cell, 4);
            // Moves one cell to the right, or from the last column to the start of the next row: 3
            // 0 is followed by 0 1.
            _snail.Spatial.MoveTo(from.X + 1 < width ? from.Translated(1, 0, 0) : Cell.GetCell(0, from.Y + 1, 0));
            var here = _snail.Spatial.Cell;
            if (garden.Beds.GetLayerEntitiesAt(here, Garden.Cabbages).FirstOrDefault() is { } cabbage)
            {
                garden.Beds.RemoveEntity(cabbage);
                Eaten.Add($"snail at {here.X} {here.Y}");
            }
            // Gives false once both cabbages are eaten, which ends the updates. A manifest with
            // more cabbages needs a higher number here.
            return Eaten.Count < 2;
        }

        protected override void InitializeSelf()
        {
            _snail = garden.Put(SilentEntityManager.LAYER_GAME_OBJECT, 0, 0);
            // Initialization ends in this callback, some frames after the method has returned.
            // Best is set before the flag, so whoever sees Race initialized also sees the score.
            scores.Ask("snail", best =>
            {
                Best = best;
                IsInitializedSelf = true;
            });
        }

        protected override void DeInitializeSelf()
        {
        }
    }

    private sealed class ScoreService(IRemoteServices remoteServices) : BaseService(remoteServices, "score")
    {
        /// <summary>
        /// Makes a new call object for each question, so tell hears only the answer to its own. No
        /// callback for errors is passed.
        /// </summary>
        public void Ask(string who, Action<int> tell) => new NumberCall(this, "best").Call(tell, null, who);
    }

    private sealed class NumberCall(BaseService service, string method) : AsyncCall<int>(service, "")
    {
        /// <summary>
        /// The reply has to be a plain whole number; any other text makes Parse throw.
        /// </summary>
        public override void HandleResult(WebMessage message, string resultText) => FireResult(int.Parse(resultText));

        public override void PrepareMessage(WebMessage message, object?[] parameters)
        {
            message.currentPostData = new WebMessagePostData { source = Service.Name, method = method, @params = parameters, id = message.requestId };
            message.BuildPostData();
        }
    }

    private sealed class Look : IRenderModule
    {
        public string SpriteName { get; set; } = "";

        public string Layer { get; set; } = "";

        public string State { get; set; } = "";

        public GameEntity Owner { get; set; } = null!;

        public bool HasState(string state) => false;
    }

    private sealed class Settings : IConfig
    {
        /// <summary>
        /// Each path under remote/ gets the same text and the others get "3", because settings such
        /// as the timeout have to be whole numbers.
        /// </summary>
        public string? GetValue(string path) => path.StartsWith("remote/", StringComparison.Ordinal) ? "garden" : "3";

        public void SetValue(string value, string key) => throw new NotSupportedException();
    }
}

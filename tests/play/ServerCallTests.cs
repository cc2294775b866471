/*
 * Runs the game's service classes against a real server without Bootstrap or a loaded scene. The
 * constructor registers the services by hand, and the class itself serves as their configuration.
 * The test then logs in, loads constants and texts, and sends two actions in one batch, in that
 * order. Nothing moves by itself: Until steps the world and the updater while it waits for an
 * answer. A TerminateGameMessage lands in _ends and fails the wait that is running.
 */
using System.IO;
using System.Threading;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Server;

namespace Tuppets.Play.Tests;

/// <summary>The game's own services against the real server.</summary>
public sealed class ServerCallTests : IDisposable, IConfig
{
    private readonly string _folder = Directory.CreateTempSubdirectory("parks").FullName;
    private readonly ServerHost _server;
    private readonly World _world;
    private readonly ServiceManager _services = new();
    private readonly IDisposable _locator;
    /// <summary>
    /// Holds one entry per TerminateGameMessage; a single entry is enough to fail the current Until
    /// and those after it.
    /// </summary>
    private readonly List<string> _ends = [];

    public ServerCallTests()
    {
        _server = ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(_folder, "parks.db"), ContentFolder = _folder });
        _world = new World();
        _world.System<Web>().HoldsFrames = true;
        _locator = ServiceLocator.Use(_services);
        var starter = new SceneObject("start");
        // Attached before the registrations, so that no service is built without it. A
        // configurable service reads its settings from this class through GetValue, and an
        // updatable one gets the updater that Until drives.
        _services.Activated += built =>
        {
            (built as IConfigurable)?.Configure(this);
            (built as IUpdatable)?.SetUpdater(_services.GetService<IUpdater>());
        };
        _services.RegisterSingleton<IUpdater, ApplicationUpdater>();
        _services.RegisterSingleton<IMessageBus, MessageBus>();
        _services.RegisterInstance<IWebMessageQueue>("WebMessageQueue", starter.Add<GameWebMessageQueue>());
        _services.RegisterInstance<ICoroutineStarter>(null, starter.Add<Starter>());
        _services.RegisterSingleton<IJsonConverter, GameJsonConverter>();
        _services.RegisterSingleton<IRemoteServices, RemoteServices>();
        _services.RegisterSingleton<IBatchService, BatchService>();
        _services.RegisterSingleton<IBatchManager, BatchManager>();
        _services.RegisterPerRequest<UtilService, UtilService>();
        _services.RegisterSingleton<IGameConstants, GameConstants>();
        _services.LoadServices();
        _ = _services.GetService<IMessageBus>().Subscribe<TerminateGameMessage>(end => _ends.Add($"{end.ErrorType} {end.Error?.message}"));
    }

    /// <summary>
    /// The server is stopped before the folder is deleted, because its database file lies in there.
    /// </summary>
    public void Dispose()
    {
        _locator.Dispose();
        _world.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void A_player_logs_in_reads_the_tables_and_sends_actions()
    {
        int? code = null;
        var login = new DunmarJsonCall<int?>(new BaseService(_services.GetService<IRemoteServices>(), "user"), "loginAction");
        login.Call(answer => code = answer, null, new string('7', 64), new { client_version = "1.0.0", platform = "Linux", language = "EN" });
        // The code stays null until the answer's callback runs. An answer other than 1 does not
        // end the wait, which then fails when its time is up.
        Until("the login is answered", () => code == 1);

        _services.GetService<IGameConstants>().Initialize();
        Until("the constants are there", () => _services.GetService<IGameConstants>().IsInitialized);
        Assert.True(Const.Get("batch_size") > 0);

        GetLocalizationTableResponse? texts = null;
        var util = _services.GetService<UtilService>();
        // The handler is attached before the request goes out, so the answer can't be missed.
        // While texts is null the comparison with 100 is false, and the wait goes on.
        util.getLocalizationPart.OnComplete += chunk => texts = chunk;
        util.GetLocalizationPart(1000, 0, "EN", null);
        Until("the texts are there", () => texts?.Loca.Count > 100);

        ((InitializableService)_services.GetService<IBatchManager>()).Initialize();
        // Both actions enter the batch before it is executed. The valid name must come back with
        // success, while the null name may either fail or be answered without success; both count
        // as refused.
        var rename = new Rename("Ann of the Hill");
        var refused = new Rename(null);
        rename.Execute();
        refused.Execute();
        _services.GetService<IBatchManager>().LazyBatch.Execute();
        Until("both have their results", () => rename.Outcome != "" && refused.Outcome != "");
        Assert.Equal("done True", rename.Outcome);
        Assert.NotEqual("done True", refused.Outcome);
        Assert.True(_services.GetService<IBatchManager>().LazyBatch.IsEmpty);
    }

    /// <summary>
    /// Numbers are handed over as text, and a path that isn't listed gives null.
    /// </summary>
    string? IConfig.GetValue(string path) => path switch
    {
        "remote/endpoint" => _server.Endpoint,
        "remote/credentials" => "",
        "maxRetries" => "3",
        "timeout" => "20",
        "maxTimeout" => "30",
        _ => null,
    };

    void IConfig.SetValue(string value, string key) => throw new NotSupportedException();

    /// <summary>
    /// Each check first moves the world and the updater by a thirtieth of a second, then looks at
    /// the condition. The limit of 30 seconds is real time, not game time. The wait also stops as
    /// soon as a session end is noted, so a refused login fails at once with its reason in the
    /// message.
    /// </summary>
    private void Until(string what, Func<bool> isTrue)
    {
        var came = SpinWait.SpinUntil(
            () =>
            {
                _world.Step(1 / 30f);
                _services.GetService<IUpdater>().Update(1 / 30f);
                return isTrue() || _ends.Count > 0;
            },
            TimeSpan.FromSeconds(30));
        Assert.True(came && _ends.Count == 0, $"Waited until {what}. {string.Join('|', _ends)}");
    }

    private sealed class Rename(string? name) : AbstractCommand
    {
        public string Outcome { get; private set; } = "";

        public override string CommandName => "changeUserName";

        /// <summary>
        /// A successful rename gives "done True", since a true boolean is written as "True". The
        /// empty starting value of Outcome means that no answer has come yet.
        /// </summary>
        public override void ActionDone(ExecutionBatchResult result) => Outcome = "done " + result.data?["success"];

        public override void ActionFailed(ExecutionBatchResult result) => Outcome = "failed";

        protected override void ExecuteCommand()
        {
        }

        protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("new_name", name);
    }

    /// <summary>
    /// A component, so that coroutines of the services can run on a scene object. Stopping one
    /// throws, which would show that a service under test needs it.
    /// </summary>
    private sealed class Starter : Component, ICoroutineStarter
    {
        public void StartCoroutine(System.Collections.IEnumerator routine) => StartRoutine(routine);

        public void StopCoroutine(System.Collections.IEnumerator routine) => throw new NotSupportedException();
    }
}

using System.IO;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Server;
using Tuppets.Server.Storage;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

/// <summary>Parks on a server that the game enters again and again, each time with both started anew.</summary>
public sealed class Village : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("village").FullName;
    private readonly List<string> _events = [];
    private RunningGame? _game;

    public RunningGame Game => _game!;

    public IInstanceManager Parks => ServiceLocator.Get<IInstanceManager>();

    /// <summary>What went wrong in the game, caught or not.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>Every object of the park on screen with its place, and every villager.</summary>
    public string[] Objects => [.. Parks.Current.EntityManager.GetEntities().Select(Describe).Order()];

    /// <param name="device">Each has a player of its own.</param>
    /// <param name="meanwhile">Changes the player's documents before the game starts.</param>
    public string Enter(string device = "one", string? player = null, Action<Player>? meanwhile = null)
    {
        Leave();
        var server = ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(_folder, "parks.db"), Log = _ => { } });
        if (meanwhile != null)
            server.Change(player!, meanwhile);
        _game = new RunningGame(Path.Combine(_folder, device), server);
        Game.World.Log.Written += (text, stack, kind) =>
        {
            if (kind is LogKind.Error or LogKind.Exception)
                Faults.Add(text + stack);
        };
        Game.Step();
        Listen<CompleteParkHandledMessage>();
        Listen<GameTickMessage>();
        Listen<SimTickMessage>();
        Game.Until("the park stands and time passes", () => Heard<CompleteParkHandledMessage>() == 1 && Heard<SimTickMessage>() == 1);
        return ServiceLocator.Get<App.IUserManager>().User.Id;
    }

    public void SkipLoadingScreen()
    {
        while (Game.World.Scenes.Find<LoadingScreen>() is { } screen)
        {
            screen.SkipIntro();
            Game.Step();
        }
    }

    public int Heard<T>() => _events.Count(name => name == typeof(T).Name);

    public void Play(float seconds)
    {
        var end = Game.World.Time.Now + seconds;
        Game.Until("time passes", () => Game.World.Time.Now >= end);
    }

    /// <summary>What the server knows of the player.</summary>
    public T Ask<T>(string player, Func<Player, T> question)
    {
        T answer = default!;
        Game.Server.Change(player, documents => answer = question(documents));
        return answer;
    }

    public void Leave()
    {
        _game?.Dispose();
        _game = null;
        _events.Clear();
        Faults.Clear();
    }

    public void Dispose()
    {
        Leave();
        Directory.Delete(_folder, true);
    }

    private static string Describe(GameEntity entity) => entity.GetModule<ParkObjectDataProvider>() is { } data
        ? $"{entity.Renderer.SpriteName} {data.Id} {entity.Spatial.Cell} {data.Data.Rotation}"
        : entity.Renderer.SpriteName;

    private void Listen<T>()
        where T : class, IMessage => _ = ServiceLocator.Get<IMessageBus>().Subscribe<T>(_ => _events.Add(typeof(T).Name));
}

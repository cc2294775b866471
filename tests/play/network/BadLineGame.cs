using System.IO;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Server;

namespace Tuppets.Tests.Play;

/// <summary>A player with a hundred logs, a server and a bad line between them.</summary>
public sealed class BadLineGame : IDisposable
{
    public const int FirstWood = 100;

    private const string Log = "product_wood";

    private readonly string _folder = Directory.CreateTempSubdirectory("line").FullName;
    private readonly ServerSettings _settings;

    public BadLineGame()
    {
        var tables = Tables.ForPlayer(_folder, player => player.SelectToken($"user.warehouse.products[?(@.product_id=='{Log}')]")!["count"] = FirstWood);
        _settings = new ServerSettings { DatabaseFile = Path.Combine(_folder, "parks.db"), TablesFolder = tables, Log = _ => { } };
        Line = new BadLine(ServerHost.Start(_settings));
    }

    public BadLine Line { get; }

    public RunningGame Game { get; private set; } = null!;

    /// <summary>What the player keeps between two runs.</summary>
    public string DataFolder => Path.Combine(_folder, "game");

    public int Wood => Products.GetProductCount(Log);

    public ExecutionBatch Batch => ServiceLocator.Get<IBatchManager>().LazyBatch;

    private static IProductManager Products => ServiceLocator.Get<IProductManager>();

    /// <summary>Starts the game anew, without waiting for anything.</summary>
    public void Open(TimeSpan clockError = default)
    {
        Close();
        Game = new RunningGame(DataFolder, Line.Server, endpoint: Line.Endpoint, clockError: clockError);
        Game.World.System<Web>().LongestHold = 1;
    }

    public void Start(TimeSpan clockError = default)
    {
        Open(clockError);
        UntilSaved();
    }

    /// <summary>Ends the game, but not the server.</summary>
    public void Close()
    {
        if (Game is null)
            return;
        Game.Dispose();
        Game = null!;
        StartServer();
    }

    public int CountRequests(string word) => Line.Requests.Count(request => request.Contains(word));

    public void ThrowLogAway() => new RemoveProductsCommand(Products.GetTemplate(Log)!, 1).Execute();

    /// <summary>Presses the popup's button and waits until the game is there again.</summary>
    public void Restart()
    {
        Game.UntilPopup();
        Game.Tap("PopupButton");
        Game.Until("the popup is gone", () => Game.Popup == null);
        UntilSaved();
    }

    public void KillServer() => Line.Server.Dispose();

    public void StartServer() => Line.Server = ServerHost.Start(_settings);

    public void Dispose()
    {
        Game?.Dispose();
        Line.Server.Dispose();
        Line.Dispose();
        Directory.Delete(_folder, true);
    }

    // The start has something to tell the server, too.
    private void UntilSaved()
    {
        Game.UntilRunning();
        Game.Until("all is saved", () => Batch.IsEmpty);
    }
}

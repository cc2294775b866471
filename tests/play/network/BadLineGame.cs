using Engine;
using Tuppets.App;
using Tuppets.Items;

namespace Tuppets.Tests.Play;

/// <summary>A played game of a player with a hundred logs, whose calls go over a bad line.</summary>
public sealed class BadLineGame : IDisposable
{
    public const int FirstWood = 100;

    private const string Log = "product_wood";

    private BadLine? _line;

    public BadLineGame() => Game = new PlayedGame(new PlaySettings
    {
        Park = park => park.NoQuests().Goods(Log, FirstWood),
        Endpoint = server => (_line ??= new BadLine(server)).Endpoint,
    });

    public BadLine Line => _line!;

    public PlayedGame Game { get; }

    public int Wood => Game.Stock(Log);

    public ExecutionBatch Batch => Game.Get<IBatchManager>().LazyBatch;

    /// <summary>Starts the game anew, and waits until the server knows of it.</summary>
    public void Start(TimeSpan clockError = default)
    {
        Game.Open();
        Game.World.Time.DeviceOffset = clockError;
        UntilSaved();
    }

    /// <summary>Spoils the next requests that contain the word. Frames wait only a moment for an answer that is meant not to come.</summary>
    public void Spoil(string word, Trouble trouble, int times = 1)
    {
        Line.Spoil(word, trouble, times);
        var web = Game.World.System<Web>();
        (web.FirstHold, web.LongestHold) = (TimeSpan.FromSeconds(trouble is Trouble.Swallowed or Trouble.Silent or Trouble.Late ? 2 : 120), 1);
    }

    public int CountRequests(string word) => Line.Requests.Count(request => request.Contains(word));

    public void ThrowLogAway() => new RemoveProductsCommand(Game.Get<IProductManager>().GetTemplate(Log)!, 1).Execute();

    /// <summary>Presses the popup's button and waits until the game is there again.</summary>
    public void Restart()
    {
        Game.UntilPopup();
        Game.World.System<Web>().FirstHold = TimeSpan.FromMinutes(2);
        Game.Tap("PopupButton");
        Game.Until("the popup is gone", () => Game.Popup == null);
        UntilSaved();
    }

    public void Dispose()
    {
        Game.Dispose();
        Line.Dispose();
    }

    // The start has something to tell the server, too.
    private void UntilSaved()
    {
        Game.UntilRunning();
        Game.Save();
    }
}

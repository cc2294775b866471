using Tuppets.Server;

namespace Tuppets.Tools;

/// <summary>How a <see cref="PlayedGame"/> is set up.</summary>
public sealed record PlaySettings
{
    /// <summary>Written into the server's records before the first login.</summary>
    public Action<PreparedPark>? Park { get; init; }

    /// <summary>Where parks and preferences are kept; none: a folder that goes with the game.</summary>
    public string? Folder { get; init; }

    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    /// <summary>In a window, for pictures. Without one the game runs much faster.</summary>
    public bool IsShown { get; init; }

    /// <summary>The park is built an object a frame, as on a slow machine. Otherwise it stands at once.</summary>
    public bool IsSlow { get; init; }

    /// <summary>A fault that nobody expects throws. Otherwise it is printed, and the game goes on.</summary>
    public bool IsStrict { get; init; } = true;

    /// <summary>The daily gift comes. Otherwise each day's counts as given, so that neither its goods nor its popup get in the way.</summary>
    public bool HasGifts { get; init; }

    /// <summary>A store that takes no money, and the sample offers on the server.</summary>
    public bool HasPracticeStore { get; init; }

    /// <summary>The sample news come with the practice store. Otherwise they count as read.</summary>
    public bool HasNews { get; init; }

    /// <summary>Built-in settings of the game by their paths.</summary>
    public Dictionary<string, string> Config { get; init; } = [];

    /// <summary>Changes what the server is started with.</summary>
    public Func<ServerSettings, ServerSettings> Server { get; init; } = settings => settings;

    /// <summary>The game has no server of its own, but plays on the one at this address, by the real day.</summary>
    public string? OtherServer { get; init; }

    /// <summary>The scene that each start begins with.</summary>
    public string Scene { get; init; } = "default";

    /// <summary>Makes the game the editor of the content in this folder.</summary>
    public string EditedContent { get; init; } = "";

    /// <summary>Folders in which assets are looked for before the game's own.</summary>
    public IReadOnlyList<string> Resources { get; init; } = [];

    /// <summary>Where the game sends its calls.</summary>
    public Func<ServerHost, string> Endpoint { get; init; } = server => server.Endpoint;
}

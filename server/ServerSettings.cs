using System.IO;

namespace Tuppets.Server;

/// <summary>Everything that can be set about the server, with its defaults.</summary>
public sealed record ServerSettings
{
    /// <summary>Port on the loopback address; 0 takes a free one.</summary>
    public int Port { get; init; }

    /// <summary>The file that holds all players and their parks.</summary>
    public string DatabaseFile { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Tuppets", "parks.db");

    /// <summary>Manifests, pictures and bundles that are handed out to the game.</summary>
    public string ContentFolder { get; init; } = FindUpwards("cdn");

    public string TablesFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "tables");
    public string TextsFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "texts");

    public string ManifestPath { get; init; } = "/assets/Manifests/manifest_all.xml";

    /// <summary>Goes into the hash by which the game shows its version; the game needs the same text.</summary>
    public string VersionSecret { get; init; } = "Tr1be-0f-the-W1de-Valley/keeps.its.f1re!";

    /// <summary>The key that names the game to the portal; the game needs the same text.</summary>
    public string PortalKey { get; init; } = "7b1d94c02ae85f36d1709be4a8c35f20e6b94d17a";

    /// <summary>Rounds of hashing that a password goes through.</summary>
    public int PasswordRounds { get; init; } = 210_000;

    public Func<DateTimeOffset> Clock { get; init; } = () => DateTimeOffset.UtcNow;

    /// <summary>Rolls loot, babies and gifts; a seeded one makes them repeat.</summary>
    public Random Random { get; init; } = new();

    /// <summary>Makes the ids of players and of what stands in their parks.</summary>
    public Func<string> NewId { get; init; } = Storage.Ids.Create;

    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <summary>Hears at the start what the player has to know, such as that a copy of the parks is used; without it that goes to the log.</summary>
    public Action<string>? TellPlayer { get; init; }

    /// <summary>Whoever asks gets crystals for nothing then.</summary>
    public bool TakesPracticeReceipts { get; init; }

    /// <summary>Offers and news that are laid over the tables; see <see cref="Tables.SampleRows"/>.</summary>
    public string? SampleRowsFile { get; init; }

    /// <summary>The same server for a game with the practice store, with something of every kind on offer.</summary>
    public ServerSettings WithPracticeStore() => this with { TakesPracticeReceipts = true, SampleRowsFile = Path.Combine(TablesFolder, "samples.json") };

    // Beside the program once it is installed, in the build's results before.
    private static string FindUpwards(string folder)
    {
        for (var place = new DirectoryInfo(AppContext.BaseDirectory); place != null; place = place.Parent)
        {
            var found = Path.Combine(place.FullName, folder);
            if (Directory.Exists(found))
                return found;
        }
        return Path.Combine(AppContext.BaseDirectory, folder);
    }
}

/*
 * Carries one answer from the server: several highscore lists, each marked with its type and
 * filter, and the time until which HighscoresManager goes on using them.
 */
using Newtonsoft.Json;

namespace Tuppets.Faith;

/// <summary>
/// The window steps through the values in the order of their numbers and builds text keys from
/// their names, so a renamed value looks up another key.
/// </summary>
public enum HighscoresType
{
    Deco = 0,
    Relish = 1,
    Nature = 2,
    Produce = 3,
    Build = 4,
}

public enum HighscoresFilter
{
    Evolevel = 0,
    Friends = 1,
}

public class GetHighscoresResponse
{
    [JsonProperty("highscores")]
    public List<HighscoresList>? HighscoreLists { get; set; }

    /// <summary>The lists hold until then.</summary>
    [JsonProperty("next_update")]
    public DateTime NextRefresh { get; set; }
}

/// <summary>
/// Entries turns a null from the server into an empty list, so readers can search it unchecked.
/// </summary>
public class HighscoresList
{
    public HighscoresType Type { get; set; }

    public HighscoresFilter Filter { get; set; }

    /// <summary>The best first.</summary>
    [JsonProperty("user")]
    public List<VOHighscoreEntry> Entries { get; set => field = value ?? []; } = [];
}

public class VOHighscoreEntry
{
    public int Rank { get; set; }

    /// <summary>Above 0: the player has climbed.</summary>
    [JsonProperty("rank_diff")]
    public int RankDiff { get; set; }

    [JsonProperty("login")]
    public string Name { get; set => field = value ?? ""; } = "";

    public int EvoLevel { get; set; }

    /// <summary>-1: the player has no score.</summary>
    public int Points { get; set; }
}

/*
 * Compares the game's statistics with the server's over the union of their names, so a counter
 * that only one side has is still reported unless it is zero.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.Tools;

/// <summary>The statistics by which quests make progress.</summary>
public sealed class CountersAspect : IAspect
{
    /// <summary>
    /// Matched as case-sensitive suffixes: "product_wood_collected" is compared, "zoo_extensions"
    /// is skipped.
    /// </summary>
    private static readonly string[] _endings = ["_built", "_collected", "_produced", "_researched", "_upgraded", "_enter_enclosure", "babies_born"];

    public void Compare(Sides sides)
    {
        var (game, server) = (sides.GameUser.Statistics, (JObject)sides.User["statistics"]!);
        foreach (var name in game.Keys.Union(server.Properties().Select(counter => counter.Name)))
        {
            if (_endings.Any(ending => name.EndsWith(ending, StringComparison.Ordinal)))
                sides.Same("counters." + name, game.GetValueOrDefault(name), server[name]);
        }
    }
}

using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Cave;

/// <summary>Boxes with a piece of a painting. The server knows how many were earned, the game draws what is in them.</summary>
public static class PaintingBoxes
{
    public static void Earn(Player player, string box, int amount) => Earned(player)[box] = ((int?)Earned(player)[box] ?? 0) + amount;

    public static void Open(Player player, string box, int amount)
    {
        var earned = (int?)Earned(player)[box] ?? 0;
        if (amount > earned)
            throw new Refusal($"{amount} {box} are opened, {earned} were earned");
        Earned(player)[box] = earned - amount;
    }

    /// <summary>A game that ended before it told what was in its boxes gets them again at its next start.</summary>
    public static void HandOutUnopened(Player player)
    {
        if (player.Documents.All("containers").Select(cave => cave.SelectToken("chambers[*].pending_boxes")).OfType<JArray>().FirstOrDefault() is not { } pending)
            return;
        foreach (var kind in Earned(player).Properties().Where(kind => (int)kind.Value > 0))
        {
            pending.Merge(new JArray(Enumerable.Repeat(kind.Name, (int)kind.Value)));
            kind.Value = 0;
        }
    }

    private static JObject Earned(Player player) => player.Notes("painting_boxes");
}

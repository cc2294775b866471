using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Saved;

/// <summary>An earlier brown of hair was too close to the darker skins: whoever had both looked bald.</summary>
public static class HairLikeSkin
{
    private static readonly float[] _old = [0.490f, 0.294f, 0.192f];
    private static readonly float[] _chestnut = [0.3686f, 0.1176f, 0.0784f];

    public static void Dye(Player player)
    {
        foreach (var villager in player.Documents.Where("employees", IsOld))
            villager["colors"]!["hair"] = new JArray(_chestnut);
    }

    private static bool IsOld(JObject villager) =>
        villager["colors"]?["hair"] is JArray { Count: 3 } hair && hair.Values<float>().Zip(_old).All(part => MathF.Abs(part.First - part.Second) < 0.002f);
}

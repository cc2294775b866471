using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Potions;

public static class Potion
{
    public static IEnumerable<JToken> Effects(Call call, string product, string type) =>
        (call.Tables.Product(product)["potion_effects"] ?? throw new Refusal(product + " is no potion")).Where(effect => (string?)effect["type"] == type);
}

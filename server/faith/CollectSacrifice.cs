using System.Globalization;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Faith;

public sealed class CollectSacrifice : SacrificeCommand
{
    public override object? Run()
    {
        var slot = Slot;
        Due.Check(Call, slot["completion_time"]);
        var reward = (JObject)Tables.Row("products.product_sacrifice", (string?)slot["product_sacrifice_id"])["sacrifice_reward"]!.DeepClone();
        reward["params"]!["amount"] = (int.Parse((string)reward["params"]!["amount"]!, CultureInfo.InvariantCulture) * (int)slot["quantity"]!).ToString(CultureInfo.InvariantCulture);
        Reward.Grant(Player, reward);
        Clear(slot);
        return null;
    }
}

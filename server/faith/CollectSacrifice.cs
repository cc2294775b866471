/*
 * Grants a finished sacrifice's reward, multiplied by its quantity, and then clears the slot.
 */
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
        Due.Check(Call, slot.EndTime);
        // Cloned because the amount is changed next, which would otherwise alter the table itself.
        var reward = (JObject)Tables.Row("products.product_sacrifice", slot.ProductSacrificeId)["sacrifice_reward"]!.DeepClone();
        // The amount is text: 5 at a quantity of 3 becomes 15.
        reward["params"]!["amount"] = (int.Parse((string)reward["params"]!["amount"]!, CultureInfo.InvariantCulture) * slot.Quantity).ToString(CultureInfo.InvariantCulture);
        Reward.Grant(Player, reward);
        Clear(slot);
        return null;
    }
}

/*
 * Turns a planned stage into a started one, paid for with the products its template requires.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Upgrades;

public sealed class StartUpgrade : UpgradeCommand
{
    public override object? Run()
    {
        if (!Upgrade.Planned)
            throw new Refusal(upgrade_id + " hasn't been planned");
        // If this throws, the stage is still planned.
        Player.Stock.Take(Template["required_products"]!, "product_id", "amount");
        Upgrade.Planned = false;
        Upgrade.Started = true;
        return null;
    }
}

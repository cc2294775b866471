using Tuppets.Server.Payment;

namespace Tuppets.Server.User;

public sealed class BuyRefillEnergy : PaidCommand
{
    // A step of the price ends between two reports of the game now and then; the cheaper one is right as well.
    protected override double Price
    {
        get
        {
            var missing = (double)Player.User["max_energy"]! - (double)Player.User["energy"]! - 1;
            return Tables.BuyOption("refill_energy_base") * Math.Ceiling(Math.Max(missing, 0) / Tables.Constant("refill_energy_factor"));
        }
    }

    protected override void Deliver() => Player.User["energy"] = Player.User["max_energy"];
}

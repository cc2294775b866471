using Tuppets.Rules;
using Tuppets.Server.Payment;

namespace Tuppets.Server.User;

public sealed class BuyRefillEnergy : PaidCommand
{
    // A step of the price ends between two reports of the game now and then; the cheaper one is right as well.
    protected override long Price =>
        Prices.Energy((float)Player.User["max_energy"]!, (float)Player.User["energy"]! + 1, Tables.Constant("refill_energy_factor"), Tables.BuyOption("refill_energy_base"));

    protected override void Deliver() => Player.User["energy"] = Player.User["max_energy"];
}

using Tuppets.Server.Payment;

namespace Tuppets.Server.Villagers;

/// <summary>Another name for a baby; the game draws it and tells it when it is chosen.</summary>
public sealed class BuyShuffleName : PaidCommand
{
    protected override long Price => Tables.BuyOption("buy_name");

    protected override void Deliver()
    {
    }
}

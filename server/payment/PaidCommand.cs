using Tuppets.Server.Calls;
using Tuppets.Server.Products;

namespace Tuppets.Server.Payment;

/// <summary>Something that the player buys for crystals. Too few of them, or too low a price, is an answer and not a refusal.</summary>
public abstract class PaidCommand : Command
{
    private const int Success = 0;
    private const int Fault = 1;

    public required int price_payed;

    /// <summary>The least that it costs. Prices that fall with time allow for an action that was long on its way.</summary>
    protected abstract long Price { get; }

    protected abstract void Deliver();

    public sealed override object Run()
    {
        if (price_payed < Price)
            return Refuse(PaymentFailure.Invalid);
        if (price_payed > Player.Stock.Count(Stock.Crystals))
            return Refuse(PaymentFailure.BalancePremium);
        Player.Stock.Take(Stock.Crystals, price_payed);
        Deliver();
        return new { result = Success, error_reason = PaymentFailure.None };
    }

    private object Refuse(PaymentFailure reason)
    {
        Call.Log($"[Payment] {GetType().Name} for {price_payed} crystals failed: {reason}, it costs {Price}.");
        return new { result = Fault, error_reason = reason };
    }
}

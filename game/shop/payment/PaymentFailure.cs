namespace Tuppets.Shop;

/// <summary>Why something can't be paid.</summary>
public enum PaymentFailure
{
    None,
    Level,
    Balance,
    BalancePremium,
    Invalid,
    NoPriceSelected,
    Connection,
}

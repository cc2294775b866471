/*
 * PaidCommand puts one of these into error_reason; values count up from None as 0, so the order
 * matters.
 */
namespace Tuppets.Server.Payment;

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

using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>Knows one kind of balance: whether it suffices, and how it is paid from.</summary>
public interface IPriceValidator
{
    PaymentFailure HasSufficientBalance(IBasePrice price, uint amount);

    /// <summary>Takes the price at once and tells what was paid, in the form in which the server wants it.</summary>
    object? Pay(IBasePrice price, uint amount);

    /// <summary>The popup that tells the player what is missing, not yet shown.</summary>
    ShowPopupMessage? ShowInsufficientAlert(IBasePrice price, uint amount, PaymentFailure failure);
}

/// <summary>Asks whoever knows the balance that a price is paid from.</summary>
public interface IBalanceProvider : IPriceValidator
{
    /// <summary>There is one for each type of price.</summary>
    void RegisterValidator(IPriceValidator validator, PriceType type);

    void DeregisterValidator(IPriceValidator validator, PriceType type);
}

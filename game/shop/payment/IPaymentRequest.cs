using Tuppets.App;

namespace Tuppets.Shop;

/// <summary>An action that costs something.</summary>
public interface IPaymentRequest : ICommand
{
    IBalanceProvider? Balance { get; set; }

    /// <summary>None until the server has answered.</summary>
    PaymentResponse? Response { get; }
}

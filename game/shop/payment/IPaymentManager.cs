namespace Tuppets.Shop;

/// <summary>The game's prices in crystals, and everything that is paid.</summary>
public interface IPaymentManager
{
    /// <summary>A fixed price by its name. It is shared: scale a copy.</summary>
    IPrice GetBuyOption(string identifier);

    void ExecuteRequest(IPaymentRequest request);
}

namespace Engine;

public enum StoreProductType
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
}

/// <summary>Something that the store sells, at its price in the player's money.</summary>
public sealed record StoreProduct(string Id, StoreProductType Type, decimal LocalizedPrice, string LocalizedPriceString, string IsoCurrencyCode)
{
    public bool IsAvailableToPurchase { get; init; } = true;

    /// <summary>Empty until it is bought.</summary>
    public string TransactionId { get; init; } = "";

    /// <summary>The store's proof of the purchase.</summary>
    public string Receipt { get; init; } = "";

    /// <summary>An earlier purchase that is handed over for <see cref="IStore.Restore"/>.</summary>
    public bool IsRestored { get; init; }
}

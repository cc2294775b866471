namespace Engine;

/// <summary>The platform's store, which sells for money. It answers through its listener, at once or in a later frame.</summary>
public interface IStore
{
    /// <summary>False where nothing can ever be bought, so that nothing has to be offered.</summary>
    bool IsAvailable { get; }

    /// <summary>Once it is up, it hands over again the purchases that were never confirmed.</summary>
    void Initialize(IStoreListener listener, IReadOnlyList<(string Id, StoreProductType Type)> products);

    /// <summary>None for what the store doesn't list.</summary>
    StoreProduct? Find(string id);

    /// <summary>Shows the store's own dialog.</summary>
    void Purchase(StoreProduct product);

    /// <summary>The player has got what was bought: the transaction ends.</summary>
    void Confirm(StoreProduct product);

    /// <summary>Hands over earlier purchases again.</summary>
    void Restore(Action<bool> onStarted);
}

namespace Engine;

/// <summary>Holds the store of this platform. A desktop has none, unless the program puts one in before the game starts.</summary>
public sealed class Purchasing : WorldSystem
{
    public IStore Store { get; set; } = new NoStore();

    /// <summary>Hears who has bought what, for a platform that keeps statistics of it.</summary>
    public Action<string, StoreProduct>? ReportTransaction { get; set; }

    private sealed class NoStore : IStore
    {
        public bool IsAvailable => false;

        public void Initialize(IStoreListener listener, IReadOnlyList<(string Id, StoreProductType Type)> products) =>
            listener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable);

        public StoreProduct? Find(string id) => null;

        public void Purchase(StoreProduct product) => throw new InvalidOperationException("There is no store.");

        public void Confirm(StoreProduct product) => throw new InvalidOperationException("There is no store.");

        public void Restore(Action<bool> onStarted) => onStarted(false);
    }
}

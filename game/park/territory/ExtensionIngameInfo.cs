using Engine;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Park;

/// <summary>The panel over a charged building: what the new ground costs, and the button that buys it.</summary>
public class ExtensionIngameInfo : Component
{
    private MessageSubscriptionToken? _subscription;

    public GameEntity? Entity { get; set; }

    public Label? TimeLabel { get; set; }

    public SceneObject? FinishButton { get; set; }

    public SceneObject? StartButton { get; set; }

    public SceneObject? BuyButton { get; set; }

    public SceneObject? ProductParent { get; set; }

    /// <summary>What is needed, and how much of it is there.</summary>
    public IReadOnlyList<ProductUserCount> Rows { get; private set; } = [];

    /// <summary>Everything is there: the panel stays.</summary>
    public bool IsForced { get; private set; }

    [NotCopied]
    public ExtensionBuildingDataProvider? ExtensionData
    {
        get;
        set
        {
            field = value;
            Refresh(false);
        }
    }

    public void Init()
    {
        ExtensionData = Entity?.GetModule<ExtensionBuildingDataProvider>();
        Refresh(true);
        _subscription ??= ServiceLocator.Get<IMessageBus>().Subscribe<ProductsChangedMessage>(_ => Refresh(false));
    }

    public void FinishConstruction()
    {
        if (ExtensionData is { } building)
        {
            ServiceLocator.Get<IExtensionManager>().ExtendPark(building);
        }
    }

    public void Refresh(bool forceRefresh)
    {
        if (ExtensionData?.Extension is not { } extension)
        {
            return;
        }
        var products = ServiceLocator.Get<IProductManager>();
        var rows = extension.Cost.Where(cost => cost.Product != null)
            .Select(cost => new ProductUserCount { Product = cost.Product!, Count = cost.Quantity, UserCount = products.GetProductCount(cost.ProductId) })
            .ToList();
        var needed = rows.Sum(row => row.Count);
        var held = rows.Sum(row => Math.Min(row.UserCount, row.Count));
        IsForced = held == needed;
        if (!IsForced && !forceRefresh && !Object.ActiveInHierarchy)
        {
            return;
        }
        Rows = rows;
        if (TimeLabel != null)
        {
            TimeLabel.Text = FormattableString.Invariant($"{held}/{needed}");
        }
        // What nobody sells has to be there before the rest can be bought.
        BuyButton?.SetActive(rows.TrueForAll(row => row.Product.Price != 0 || row.UserCount >= row.Count));
        FinishButton?.SetActive(held == needed);
        StartButton?.SetActive(false);
        ProductParent?.SetActive(true);
    }

    protected override void OnEnable()
    {
        if (_subscription != null)
        {
            Refresh(true);
        }
    }

    protected override void OnDestroyed() => _subscription?.Dispose();
}

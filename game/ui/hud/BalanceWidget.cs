using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Ui;

/// <summary>The player's crystals. It counts up and down to what there is now.</summary>
public class BalanceWidget : Component
{
    private const string Premium = "product_currency_premium";
    private const float CountSeconds = 1;

    private IProductManager? _productManager;
    private int _premiumCount = -1;

    /// <summary>Where crystals fly to; none while there is no counter on the screen.</summary>
    public static Vector3? PREMIUM_DROP_LOCATION => World.Current.Scenes.Find<BalanceWidget>()?.Object.FindBelow("icon")?.Position;

    public Label? Label { get; set; }

    public void OnUpdateTween(int currentValue)
    {
        if (Label != null)
            Label.Text = StringUtils.FormatNumber(currentValue);
    }

    protected override void Awake()
    {
        _productManager = ServiceLocator.Get<IProductManager>();
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<ProductsChangedMessage>(OnProductsChanged);
    }

    private void OnProductsChanged(ProductsChangedMessage message)
    {
        var count = _productManager?.GetProductCount(Premium) ?? 0;
        if (count == _premiumCount)
            return;
        Tweens.Cancel(this);
        Tweens.Value(this, _premiumCount, count, CountSeconds, value => OnUpdateTween((int)value), Ease.InOutSine);
        _premiumCount = count;
    }
}

using Tuppets.App;
using Tuppets.Core;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Items;

/// <summary>
/// Starts something that uses up products. The player is asked before crystals go, be it as a material or to buy what the
/// stock lacks; both together have to be there, and it starts only once. The commands take the products from the stock.
/// </summary>
public sealed class StartWithCosts
{
    private bool _isStarted;

    /// <summary>Ends the key of the text that asks for crystals as a material: "production" for "popup_premium_resource_production".</summary>
    public required string Name { get; init; }

    /// <summary>Tells the server what missing products are bought for: the type of the working place.</summary>
    public required string ObjectType { get; init; }

    /// <summary>The recipe, plan or stage.</summary>
    public required string? ObjectId { get; init; }

    /// <summary>Everything that is used up, crystals too, for the whole batch.</summary>
    public required IReadOnlyList<ProductCount> Needs { get; init; }

    /// <summary>Asked before every step: while a popup is open, the job may be started, cancelled or removed.</summary>
    public required Func<bool> MayStart { get; init; }

    /// <summary>Makes what starts it, at the last moment.</summary>
    public required Func<IReadOnlyList<ICommand>> Commands { get; init; }

    /// <summary>Called after the commands when nothing had to be bought.</summary>
    public Action? OnStartedFromStock { get; init; }

    private static IProductManager Products => ServiceLocator.Get<IProductManager>();

    private static IMessageBus Bus => ServiceLocator.Get<IMessageBus>();

    private bool IsOpen => !_isStarted && MayStart();

    private uint Premium => (uint)Needs.Where(IsPremium).Sum(need => need.Count);

    // Crystals that lack are a matter of the balance, not something to buy.
    private List<ProductCount> Missing => [.. Products.GetMissingProducts(Needs.Where(need => !IsPremium(need)))];

    /// <summary>One popup names both prices, as for recipes, stages, building sites and land.</summary>
    public void AskOnce()
    {
        if (!IsOpen)
            return;
        List<(string Text, uint Price)> reasons =
        [
            (Premium > 0 ? Loca.Get("popup_premium_resource_" + Name, "amount", $"{Premium}") : "", Premium),
            (Loca.Get("popup_buy_missing_resources_construction"), BuyMissingProductsCommand.GetValue(Missing)),
        ];
        reasons.RemoveAll(reason => reason.Price == 0);
        if (reasons.Count == 0)
        {
            Start();
            return;
        }
        var data = new MultiplePremiumNotificationData
        {
            Title = Loca.Get("popup_premium_resource_title"),
            Icon = NotificationIcons.DIAMOND,
            FirstTextLabel = reasons[0].Text,
            FirstPrice = Crystals(reasons[0].Price),
            SecondTextLabel = reasons.Count > 1 ? reasons[1].Text : null,
            SecondPrice = reasons.Count > 1 ? Crystals(reasons[1].Price) : null,
        };
        Bus.Publish(new ShowPopupMessage(this, typeof(MultiplePremiumNotification), [new NotificationButton(Loca.Get("alert_button_ok"), _ => Start())], data) { IsAnswer = true });
    }

    /// <summary>A question for the crystals, then one for what is missing, as for ideas and mending.</summary>
    /// <param name="missingText">The second question.</param>
    public void AskInTurn(string missingText)
    {
        if (IsOpen)
            Products.ValidatePremiumResource(Name, Premium > 0, Premium, () => AskForMissing(missingText));
    }

    private static bool IsPremium(ProductCount need) => need.Product.Id == ProductManager.PRODUCT_CURRENCY_PREMIUM;

    private static VOPrice Crystals(uint amount) => new(amount, Currency.Premium);

    private static bool IsForSale(List<ProductCount> missing) => missing.TrueForAll(lack => lack.Product.Price != 0);

    private void AskForMissing(string text)
    {
        var missing = Missing;
        if (missing.Count == 0 || !IsForSale(missing))
            Start();
        else if (IsOpen)
            Bus.Publish(new ShowPopupMessage(this, NotificationConfigBuilder.CreatePopupNotificationConfig(
                Loca.Get("popup_buy_missing_resources_title"), text, _ => Start(), [BuyMissingProductsCommand.CalcPrice(missing)], "berateradon", null, true)));
    }

    private void Start()
    {
        var missing = Missing;
        if (!IsOpen || !CanPay(Premium + BuyMissingProductsCommand.GetValue(missing)))
            return;
        if (!IsForSale(missing))
        {
            Bus.Publish<ShowPopupMessage>(new ShowTextMessage(
                this, Loca.Get("may_not_buy_product_popup_content"), Loca.Get("may_not_buy_product_popup_title"), NotificationIcons.ERROR));
            return;
        }
        _isStarted = true;
        if (missing.Count > 0)
        {
            var origin = new Dictionary<string, object?> { ["object_type"] = ObjectType, ["object_id"] = ObjectId };
            ServiceLocator.Get<IPaymentManager>().ExecuteRequest(new BuyMissingProductsCommand(missing, Commands(), origin));
            return;
        }
        foreach (var command in Commands())
            command.Execute();
        OnStartedFromStock?.Invoke();
    }

    private static bool CanPay(uint total)
    {
        var balance = ServiceLocator.Get<IBalanceProvider>();
        var failure = total == 0 ? PaymentFailure.None : balance.HasSufficientBalance(Crystals(total), 1);
        if (failure != PaymentFailure.None && balance.ShowInsufficientAlert(Crystals(total), 1, failure) is { } alert)
            Bus.Publish(alert);
        return failure == PaymentFailure.None;
    }
}

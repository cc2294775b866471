/*
 * Carries out the purchase of a premium chest by crediting its crystals, showing them as a reward
 * and adding the template's id to the request's data.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;

namespace Tuppets.Shop;

public class BuyPremiumChestCommand(IBasePrice price, VOPremiumChestTemplate template, uint amount) : BasePaymentRequest<BuyPremiumChestCommand>(price, amount)
{
    public override string CommandName => "buyPremiumChest";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        var products = ServiceLocator.Get<IProductManager>();
        // Credits the whole yield, not the gain: a chest that costs 100 and gives 150 adds 150.
        // The price goes to the base class.
        products.AddProduct(products.GetTemplate(ProductManager.PRODUCT_CURRENCY_PREMIUM), template.PremiumRewarded);
        ServiceLocator.Get<IRewardManager>().ShowRewards([VOReward.Crystals(template.PremiumRewarded)], null, false);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("template_id", template.Id);
    }
}

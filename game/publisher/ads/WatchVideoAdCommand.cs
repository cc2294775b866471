/*
 * Adds as many shards to the player's products as the constants say, then shows them as a reward.
 * AddTransferData adds nothing, so the amount is not put into the command's data.
 */
using System.Globalization;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;

namespace Tuppets.Publisher;

/// <summary>Takes the shards for a film that was watched to its end.</summary>
public class WatchVideoAdCommand : AbstractCommand
{
    public WatchVideoAdCommand() => Batch = BatchType.Instant;

    public override string CommandName => "watchVideoAd";

    protected override void ExecuteCommand()
    {
        var (products, shards) = (ServiceLocator.Get<IProductManager>(), (int)Const.Get("videoads_premium_shards"));
        products.AddProduct(products.GetTemplate(ProductManager.PRODUCT_PREMIUM_SHARD), shards);
        // Made for the display; the shards themselves are added above. Reward parameters are text,
        // hence the culture-independent format.
        var reward = new VOReward { Type = RewardType.PremiumShard, Params = { ["amount"] = shards.ToString(CultureInfo.InvariantCulture) } };
        ServiceLocator.Get<IRewardManager>().ShowRewards([reward], null, false);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
    }
}

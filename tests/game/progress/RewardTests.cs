/*
 * Checks rewards from their JSON form to their effect on the stock. Some tests only read or
 * describe rewards; the others hand them to the RewardManager of Stock, whose handlers change
 * products, put decorations on the waiting list or offer to multiply the reward for premium
 * currency. The constructor records the granted, waiting and placed messages in _events.
 */
using Tuppets.App;
using Tuppets.Core.Tests;
using Tuppets.Items;
using Tuppets.Items.Tests;

namespace Tuppets.Progress.Tests;

public sealed class RewardTests : IDisposable
{
    private readonly Stock _stock = new();
    private readonly List<string> _events = [];

    public RewardTests()
    {
        var bus = _stock.Park.Session.Bus;
        _ = bus.Subscribe<RewardGrantedMessage>(m => _events.Add("granted " + m.Reward.Type));
        _ = bus.Subscribe<AddPendingRewardMessage>(m => _events.Add("waits " + m.Reward.Type));
        _ = bus.Subscribe<OnSubmitPendingRewardMessage>(m => _events.Add("placed " + m.Reward.Type));
    }

    /// <summary>
    /// Builds a new reward at each use, so a test may change its Params without touching another's.
    /// </summary>
    private static VOReward Wood => Reward(RewardType.Product, "product_id", "wood", "amount", "5");

    public void Dispose() => _stock.Dispose();

    [Fact]
    public void Lists_may_hold_bundles()
    {
        var json = new GameJsonConverter();
        // Mixes the cases the converter has to tell apart: a full bundle, a bundle without params,
        // type names in either case, a number as type, a number as amount and params that are
        // null.
        const string text = """
            [{"type":"Bundle","params":{"bundle_id":"b","icon":"i"},"rewards":[{"type":"product","params":{"amount":3}},{"type":9}]},{"type":"bundle","rewards":[{}]},{"type":"NoReward","params":null}]
            """;
        var mixed = json.DeserializeObject<List<IReward>>(text)!;
        // Params hold text, so the number 3 arrives as "3".
        Assert.Equal("3", Assert.IsType<VORewardBundle>(mixed[0]).Rewards[0].Params["amount"]);
        Assert.Equal(RewardType.Product, ((VORewardBundle)mixed[0]).Rewards[1].Type);
        // The second entry calls itself a bundle but has no params, and is read as a plain reward
        // of type Bundle.
        Assert.Equal((RewardType.Bundle, RewardType.NoReward), (Assert.IsType<VOReward>(mixed[1]).Type, Assert.IsType<VOReward>(mixed[2]).Type));
        // Where the list asks for VOReward, even the full bundle is read as one.
        Assert.Equal(RewardType.Bundle, json.DeserializeObject<List<VOReward>>(text)![0].Type);
    }

    [Theory]
    [InlineData(RewardType.Boost, "boost_type", "field", "factor", "0.25", "reward_boost_field")]
    [InlineData(RewardType.UnlockObject, "object_id", "feature_food", "", "", "reward_feature_food_description")]
    [InlineData(RewardType.Pets, "pets_id", "dodo", "", "", "reward_description_dodo")]
    public void Rewards_describe_themselves(RewardType type, string name, string value, string name2, string value2, string key) =>
        Assert.Equal($"<{key}>", Reward(type, name, value, name2, value2).DescriptionTranslation);

    [Fact]
    public void A_reward_without_its_parameters_harms_no_view()
    {
        using var log = new RecordedLog();
        foreach (var type in Enum.GetValues<RewardType>())
        {
            var reward = new VOReward { Type = type };
            // The tuple is there only to run the getters. They have nothing to look up, and the
            // test passes if none throws.
            _ = (reward.IconSprite, reward.NameTranslation, reward.DescriptionTranslation, reward.GetEvolevel());
        }
        // With its parameter present, a product reward takes the level from the product.
        Assert.Equal(3, Reward(RewardType.Product, "product_id", "idol").GetEvolevel());
    }

    [Fact]
    public void Each_reward_goes_to_the_first_who_knows_it()
    {
        // Stock already has a handler for products. This later one would throw if it were ever
        // called.
        _stock.Rewards.AddRewardHandler(RewardType.Product, _ => throw new InvalidOperationException());
        using var log = new RecordedLog();
        // The bundle is opened in its place, so its two rewards come between the others. Wood is
        // granted twice, 2 * 5 = 10, and NoReward leaves only a log entry.
        _stock.Rewards.GrantRewards([Wood, new VORewardBundle { Rewards = [Reward(RewardType.Decoration, "decoration_id", "deco_tree"), Wood] }, new VOReward { Type = RewardType.NoReward }]);
        Assert.Equal(["granted Product", "waits Decoration", "granted Product"], _events);
        Assert.Equal(10, _stock["wood"]);
        Assert.Equal(RewardType.Decoration, _stock.Park.Session.Player.PendingRewards.Single().Type);
        Assert.Contains("no rewardHandler registered for rewardtype NoReward", log.Texts);
    }

    [Theory]
    [InlineData(1, "twice", true)]
    [InlineData(3, "twice", false)]
    [InlineData(1, "ignoreme", false)]
    public void More_of_a_reward_can_be_bought_while_an_offer_runs(int level, string multiplier, bool offered)
    {
        _stock.Park.Session.Player.EvoLevel = level;
        _stock[ProductManager.PRODUCT_CURRENCY_PREMIUM] = 3;
        var reward = Wood;
        reward.Params["multiplier_id"] = multiplier;
        // The offer "twice" runs for level 1 but not for level 3, and "ignoreme" brings none.
        Assert.Equal(offered, _stock.Rewards.RewardHasActiveMultiplier(reward));
        _stock.Rewards.GrantReward(reward);
        // The reward itself is granted either way; the offer only adds a popup.
        Assert.Equal((5, offered ? 1 : 0), (_stock["wood"], _stock.Popups.Count));
        if (!offered)
            return;
        _stock.Popups[0].Buttons.First().OnUIButtonClicked();
        // Buying adds another 5 wood for the 3 premium. The popup count stays at 1, so the bought
        // reward makes no offer of its own.
        Assert.Equal((10, 0, 1), (_stock["wood"], _stock[ProductManager.PRODUCT_CURRENCY_PREMIUM], _stock.Popups.Count));
        Assert.Contains(
            """{"command_name":"buyMultiplyReward","price_payed":3,"reward_type":"product","params":{"product_id":"wood","amount":"5"},"multiplier_id":"twice"}""",
            _stock.Park.SendBatch());
    }

    /// <summary>
    /// Takes names and values in turn, so their number has to be even, and a name may come only
    /// once.
    /// </summary>
    private static VOReward Reward(RewardType type, params string[] parameters) =>
        new() { Type = type, Params = parameters.Chunk(2).Where(pair => pair[0].Length > 0).ToDictionary(pair => pair[0], pair => pair[1]) };
}

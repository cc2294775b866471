/*
 * Asks to triple a reward of 12 berries after a given absence and at a given level, and compares
 * berries and crystals on the server afterwards.
 */
using Tuppets.Progress;

namespace Tuppets.Tests.Play;

/// <summary>The sample offer triples the gift of the first day, for a week and up to level 30.</summary>
public sealed class MultiplierTests
{
    private const string Berries = "product_berries";

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(7 * 24 + 1, 1, true)] // The question was left open.
    [InlineData(9 * 24, 1, false)]
    [InlineData(0, 32, false)]
    public void More_of_a_reward_is_sold_only_in_the_time_and_at_the_levels_of_its_offer(int hours, int level, bool isSold)
    {
        using var game = PlayedGame.Start(new PlaySettings { HasPracticeStore = true, Park = park => park.NoQuests().Crystals(5) });
        game.ComeBack(TimeSpan.FromHours(hours), park => park.Goods(Berries, 0));
        game.Server.Change(game.PlayerId, player => player.User["evolevel"] = level);
        // A refusal has to be announced before the request is sent.
        if (!isSold)
            game.Expect("buyMultiplyReward");
        var reward = new VOReward { Type = RewardType.Product, Params = new() { ["product_id"] = Berries, ["amount"] = "12" } };
        game.Get<Shop.IPaymentManager>().ExecuteRequest(new MultiplyRewardRequest(reward, new VORewardMulitplier { Id = "sample_triple", Factor = 3, Price = 2 }));
        game.Save();
        // The 12 berries themselves are not granted here, so a sale adds only the extra 12 × (3 −
        // 1) = 24 and takes 2 of the 5 crystals. A refusal leaves both as they were.
        Assert.Equal(isSold ? (24, 3) : (0, 5), game.Ask(player => (player.Stock.Count(Berries), player.Stock.Count(Server.Products.Stock.Crystals))));
    }
}

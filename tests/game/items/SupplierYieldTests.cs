/*
 * Checks what a material supplier yields to a worker, to lightning and to a tap, what finishing it
 * early costs, and how its loot is granted. Tree builds a supplier that gives 2 wood per quarry,
 * and the constructor makes working option 2 bring 1.5 times the goods in twice the time. Collect
 * does nothing in its own ExecuteCommand, so the loot that reaches the stock comes from its base
 * command.
 */
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Items.Tests;

public sealed class SupplierYieldTests : IDisposable
{
    private readonly Stock _stock = new();

    public SupplierYieldTests()
    {
        var constants = _stock.Park.Session.Constants;
        (constants["working_option_2_amount_factor"], constants["working_option_2_duration_factor"]) = (1.5f, 2);
    }

    public void Dispose() => _stock.Dispose();

    [Theory]
    [InlineData(1, null, PotionMode.Relative, 50, 15, 10)]
    [InlineData(1, null, PotionMode.Absolute, 3, 13, 10)]
    [InlineData(1, null, PotionMode.Relative, 1, 10, 10)]
    [InlineData(1.25f, null, PotionMode.Absolute, 0, 12, 10)]
    [InlineData(1.25f, null, PotionMode.Absolute, 1, 14, 10)]
    [InlineData(2, 2, PotionMode.Absolute, 0, 30, 15)]
    public void Skill_and_potions_count_for_a_worker_but_not_for_lightning(float skill, int? option, PotionMode mode, float amount, int worker, int lightning)
    {
        ((VOProductTemplate)_stock.Products.GetTemplate("idol")!).AddExtensionData(
            new VOPotionEffects { PotionEffects = [new VOPotionEffect { Type = PotionEffectType.Output, Mode = mode, Amount = amount }] });
        // The potion effect was attached to the idol's template above, so naming idol as a potion
        // is what brings it into play.
        var tree = Tree(5);
        (tree.Data.DropBonus, tree.Data.WorkingOption, tree.PotionIds) = (skill, option, ["idol"]);
        // Five quarries of 2 wood make 10. A relative potion of 50 gives 15, one of 1 gives 10.1
        // and ends as 10, and skill 1.25 gives 12.5, which ends as 12. Option 2 with skill 2 gives
        // 10 x 1.5 x 2 = 30, while lightning gets only the option's 15 and a tap one quarry's 2.
        Assert.Equal((worker, lightning, 2), (tree.GetWorkerYield().Single().Count, tree.GetEnergyYield().Single().Count, tree.GetTapYield().Single().Count));
    }

    [Theory]
    [InlineData(1, null, 120, 5)]
    [InlineData(2, null, 120, 10)]
    [InlineData(1, 2, 120, 3)]
    public void Finishing_costs_the_share_of_the_goods_that_is_not_gathered_yet(float bonus, int? option, int remaining, uint price)
    {
        var tree = Tree(4);
        (tree.Data.WorkBonus, tree.Data.WorkingOption, tree.Data.CompletionTime) = (bonus, option, EpochTime.FromDelta(remaining));
        // Four quarries of 60 seconds take 240, so 120 left means 4 of 8 wood: 4 x 1.2 = 4.8,
        // charged as 5. Option 2 doubles the time to 480, which leaves a quarter, 2 wood: 2.4,
        // charged as 3.
        Assert.Equal(price, new MaterialSupplierIngameInfoModule(tree, _stock.Park.Session.Bus, _stock.Payments).GetAcceleratePrice().Amount);
    }

    [Fact]
    public void Loot_of_an_offer_that_does_not_run_is_left_out_and_the_answer_brings_the_next()
    {
        var tree = Tree(1);
        // The only offer in Stock's catalogue is twice. The id ignoreme still lets its 5 wood
        // through, while over matches no offer and its 20 are dropped.
        tree.Data.next_rewards = [Wood(5, "ignoreme"), Wood(20, "over")];
        new Collect(tree).Execute();
        Assert.Equal((5, null), (_stock["wood"], tree.Data.next_rewards));
        // Used loot stays null until the answer to the sent batch fills in the next.
        _stock.Park.SendBatch();
        _stock.Park.Answer("""{"success":true,"data":{"next_rewards":[{"type":"Energy","params":{"amount":"3"}}]}}""");
        Assert.Equal(RewardType.Energy, Assert.Single(tree.Data.next_rewards!).Type);

        static VOReward Wood(int amount, string offer) =>
            new() { Type = RewardType.Product, Params = new() { ["product_id"] = "wood", ["amount"] = $"{amount}", ["multiplier_id"] = offer } };
    }

    // The catalogue doesn't know its second product.
    private MaterialSupplierDataProvider Tree(int quarries) => new(
        new GameEntity(),
        new VOMaterialSupplierTemplate { QuarryDuration = 60, Products = [new VOLoot { product_id = "wood", amount = 2 }, new VOLoot { product_id = "moon", amount = 1 }] },
        new VOMaterialSupplier { quarries_left = quarries },
        _stock.Park.Session.Bus,
        _stock.Products);

    private sealed class Collect(MaterialSupplierDataProvider tree) : GrantRandomRewardCommand(tree.Data, tree.Owner)
    {
        public override string CommandName => "collect";

        protected override System.Numerics.Vector3 UiPosition => default;

        protected override void ExecuteCommand()
        {
        }

        protected override void AddTransferData(Dictionary<string, object?> data)
        {
        }
    }
}

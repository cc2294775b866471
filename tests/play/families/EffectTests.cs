/*
 * Checks what worn clothes change for a villager and what a charm does to the wait for a baby.
 * Each test starts a PlayedGame with a prepared park, acts through taps and handed goods, and
 * reads the outcome from the modules of the villager, the bench or the hut. The tests for worn
 * clothes and for the charm also restart midway, so worn things and spent uses have to come back
 * from what was saved.
 */
using Tuppets.Agents;
using Tuppets.Buildings;
using Tuppets.Progress;
using Tuppets.Villagers;
using static Tuppets.Tests.Play.Family;

namespace Tuppets.Tests.Play;

/// <summary>What clothes do for their wearer, and charms for a baby.</summary>
public sealed class EffectTests
{
    private const string Boots = "product_boots_leather", FurBoots = "product_boots_fur", Bag = "product_bag_leather", Armbands = "product_armbands_feather";

    [Fact]
    public void Clothes_give_speed_a_pocket_and_skill_for_as_long_as_they_are_worn()
    {
        using var game = PlayedGame.Start(park => park.Level(9).NoQuests().Goods(FurBoots, 1).Goods(Bag, 1).Goods(Armbands, 1).Goods("product_biface", 1).Goods("product_dye_red", 1).Villager(0, tools: [Boots]));
        game.Wait(4);
        Assert.Equal(2.3f, Speed(), 3);
        game.Tap(game.Villagers[0]);
        game.Hand(FurBoots, game.Cell(4));
        game.Hand("product_dye_red", game.Cell(4));
        game.Hand(Bag, game.Cell(5));
        game.Hand(Armbands, game.Cell(6));
        game.Hand("product_biface", game.Cell(1));
        // Puts on the boots from slot 4 a second time, past the interface. The speed expected next
        // is still 2.5, so a repeated call must not add the effect twice.
        game.Villagers[0].Owner.GetModule<EmployeeEffectModule>()!.PutOn(game.Villagers[0].Slot(4).Equipment!.Template);
        // Carried lists slots 0 to 6 from left to right. Speed is 2.3 in leather boots, 2.5 after
        // the change and 2 with nothing on.
        Assert.Equal((2.5f, 2, "- biface # # boots_fur_red bag_leather armbands_feather"), (Speed(), Buff(), game.Villagers[0].Carried()));
        game.Restart();

        game.Wait(4);
        Assert.Equal((2.5f, 2), (Speed(), Buff()));
        game.Send(0, "berrybush", 2);
        game.Skip(TimeSpan.FromHours(3));
        game.Collect("berrybush");
        game.Wait(3);
        game.AssertBothSidesAgree();

        game.Tap(game.Villagers[0]);
        foreach (var place in new[] { 4, 5, 6 })
            game.Tap(game.Cell(place).RemoveButton!);
        // With bag, boots and armbands off, slot 1 reads # again and can't hold the biface, which
        // has to turn up in the stock instead of being lost.
        Assert.Equal((2f, 0, "- # # # - - -", 1), (Speed(), Buff(), game.Villagers[0].Carried(), game.Stock("product_biface")));
        game.AssertBothSidesAgree();

        float Speed() => game.Villagers[0].Owner.GetModule<AgentModule>()!.Controller!.DefaultMovementSpeed;
        int Buff() => game.Villagers[0].Employee.Skills.Sum(skill => skill.LevelBuff);
    }

    [Fact]
    public void Clothes_quicken_the_work_of_somebody_who_has_learnt_nothing_yet()
    {
        const string Bench = "building_workbench";
        using var game = PlayedGame.Start(park => park.NoQuests().Put(Bench).Goods("product_stone", 3).Villager(0, tools: ["product_tunic_leather"]));
        game.Plan(Bench, "recipe_biface");
        game.Tap("ProductionIngameInfo/StartButton");
        game.Staff(Bench, 0);
        Assert.Equal(1.05f, game.ProductionSlot(Bench).WorkBonus, 3);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_charm_halves_the_wait_three_times_and_can_then_be_removed()
    {
        const string Charm = "deco_cradle_tree";
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Couple(babyIn: 8000).Put(Charm));
        game.Answer("OK");
        game.Tap(Charm);
        var panel = game.UntilShown<TimeSkipDecoIngameInfo>();
        // This use is chosen but never given a hut. Tapping the charm again brings the button
        // back, and the loop below still gets its three uses.
        game.Tap("=Use");
        Assert.False(panel.ActivateButton.ActiveSelf);
        game.Tap(Charm);
        Assert.True(panel.ActivateButton.ActiveSelf);
        game.Wait(0.4f);

        for (var use = 1; use <= 3; use++)
        {
            game.Tap(Charm);
            game.Tap("=Use");
            game.Tap(Hut);
            game.Wait(4);
            // The shift halves once per use: 4000, 2000, then 1000 seconds. The 40 seconds below
            // each allow for the time the steps themselves take.
            Assert.InRange(game.FamilyIn().BabyCompletionTime!.GetRemainingSeconds(), (8000 >> use) - 40, 8000 >> use);
            // Counters are spent from the left: after the first use they read false, true, true,
            // and after the third all are false.
            Assert.Equal(Enumerable.Range(0, 3).Select(counter => counter >= use), panel.Object.AllBelow<TimeSkipCount>(true).Select(counter => counter.Data!.IsAvavilable));
        }
        Assert.Equal(14ul, game.FamilyIn().BabySkillPoints);
        game.Restart();

        game.Tap(Charm);
        game.Tap("=Remove");
        game.Answer("Yes");
        Assert.Empty(game.Things(Charm));
        game.AssertBothSidesAgree();
    }
}

/*
 * Moves tools, clothes, dyes and feed between the basket and the villagers, and checks slots,
 * stock and the words the player reads. A test builds its park with PlayedGame.Start, then uses
 * Hand, which opens the basket if needed, or Drag. Popups are settled with Answer, which returns
 * their title, or put off with Back. Carried writes the slots as one string, four pockets and then
 * three places for clothes, with # for locked and - for empty; Cell and Slot count the same places
 * from 0. AssertBothSidesAgree follows once the moves are done.
 */
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Rules;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public sealed class EquipmentTests
{
    private const string Axe = "product_stone_axe";
    private const string Crystals = "product_currency_premium";

    [Fact]
    public void What_is_dropped_in_the_wrong_place_says_where_it_goes()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods(Axe, 1).Goods("product_wood", 1).Goods("product_seed_peas", 1).Goods("product_potion_plenty", 1).Food(60).Building("building_repair_bench"));
        var texts = game.Listen<ShowScrollingMessageMessage>();
        // The answer hangs on the pair and not on the product alone: the axe is sent to a villager
        // from the bush, but the bench asks for a tap first.
        foreach (var (product, place, answer) in new (string, Target, string)[]
        {
            (Axe, game.Thing("berrybush"), "Drag it onto a villager!"),
            (Axe, game.Thing("building_repair_bench"), "Tap the bench first!"),
            ("product_berries", game.Villagers[0], "Drag it onto the food bar!"),
            ("product_berries", "NeedsWidget/drop area", "Full! Not even soup fits in."),
            ("product_wood", game.Villagers[0], "Leave it in the basket, we help ourselves!"),
            ("product_wood", "NeedsWidget/drop area", "Leave it in the basket, we help ourselves!"),
            ("product_potion_plenty", "EnergyWidget/counter", "Tap it in the basket!"),
            ("product_seed_peas", Cell.GetCell(86, 108, 0), "Drag it onto an empty field!"),
        })
        {
            game.Hand(product, place);
            Assert.Equal(answer, Assert.Single(texts).State.Text);
            // Assert.Single needs an empty list before the next drop, or the text of this one
            // would be counted again.
            texts.Clear();
        }
        // Letting go over another tile of the basket is no mistake: no text appears and the axe is
        // still in stock.
        game.Hand(Axe, game.Tile("product_wood").Face);
        Assert.Empty(texts);
        Assert.Equal(1, game.Stock(Axe));
    }

    [Fact]
    public void Tools_go_into_pockets_are_swapped_and_go_back()
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Crystals(100).Goods(Axe, 3).Goods("product_biface", 1)
            .Villager(0, tools: [Axe], durability: 2700));
        var villager = game.Villagers[0];
        game.Tap(villager);
        Assert.Equal("25%", game.Cell(0).Durability.Text);
        game.Tap(game.Cell(0));
        Assert.True(WarehouseWidget.Instance!.IsOpen);

        // The worn axe makes room for the biface and joins the three in the basket, so the stock
        // is 3 + 1 = 4 axes and 1 - 1 = 0 bifaces.
        game.Hand("product_biface", game.Cell(0));
        Assert.Equal(("biface # # # - - -", 4, 0), (villager.Carried(), game.Stock(Axe), game.Stock("product_biface")));
        Assert.Empty(game.Controls("Inventory/DragDropHighlighting"));

        // A locked pocket is offered, and the thing stays in the basket.
        game.Hand(Axe, game.Cell(1));
        Assert.Equal("Pockets full", game.Answer("Sew a pocket"));
        game.Answer("Yes");
        Assert.Equal("biface - # # - - -", villager.Carried());
        Assert.Equal(["unlocked", "unlocked", "locked", "unlocked"], Enumerable.Range(0, 4).Select(place => game.Cell(place).LockedType));

        // Three new ones and one with a quarter left.
        game.Hand(Axe, game.Cell(1));
        // The basket shares the wear among the axes it holds: (3 x 100 + 25) / 4 = 81.25 percent,
        // which the card rounds up to 82.
        Assert.Equal(("biface stone_axe # # - - -", "82%"), (villager.Carried(), game.Cell(1).Durability.Text));
        // The pocket beside it already holds an axe, so this one is refused even though it would
        // only take the place of the biface.
        game.Hand(Axe, game.Cell(0));
        Assert.Equal("One is enough", game.Answer("OK"));
        game.AssertBothSidesAgree();

        // Two ways back are tried, the button for the biface and a drag to the shelf for the axe.
        // The stock returns to 4 and 1.
        game.Tap(game.Cell(0).RemoveButton!);
        game.Drag(game.Cell(1), "shelf");
        Assert.Equal(("- - # # - - -", 4, 1), (villager.Carried(), game.Stock(Axe), game.Stock("product_biface")));
        Assert.IsType<EmployeeAssignmentInputMode>(game.Get<Core.IInputManager>().GetCurrentInputMode());

        // Dropped on somebody else in the park, who is then the one on the card.
        var arrows = game.Listen<ShowEntityHighlightArrowsMessage>();
        // The listener has to be there before the drag starts, because the arrows are announced
        // while the axe is on its way.
        var other = game.Villagers[1];
        game.Hand(Axe, other);
        Assert.Contains(other.Owner, arrows.SelectMany(shown => shown.GoodEntities));
        Assert.Equal(("stone_axe # # # - - -", true, false), (other.Carried(), other.Selected, villager.Selected));
        // The card now shows the slots of the other villager, the very same objects and not equal
        // ones.
        Assert.Same(other.Slot(0), game.Cell(0).Slot);

        game.Back();
        game.Back();
        Assert.Equal((null, false), (EmployeeDataProvider.CurrentSelected, game.HasPopup));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Clothes_are_worn_and_dyed_and_keep_their_colour()
    {
        const string Tunic = "product_tunic_leather";
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Goods(Tunic, 2).Goods("product_boots_fur_green", 1).Goods("product_dye_red", 1).Goods("product_dye_blue", 1));
        var villager = game.Villagers[0];
        // The colour without any cloth is kept for later, when the tunic is taken off again.
        var leaves = ClothColor();
        game.Tap(villager);

        // Place 0 is a pocket, so the tunic is refused there and the leaves stay on.
        game.Hand(Tunic, game.Cell(0));
        Assert.Equal("Not there", game.Answer("OK"));
        Assert.Equal("cloth_leaf", ShownCloth());
        game.Hand(Tunic, game.Cell(4));
        game.Step(2);
        Assert.Equal("cloth_hide", ShownCloth());
        // Place 5 is free, but the tunic in place 4 is of the same kind, and one of a kind is the
        // limit.
        game.Hand(Tunic, game.Cell(5));
        Assert.Equal("Already wears this kind: Clothes", game.UntilPopup()!.Content);
        game.Back();

        // Nothing is worn in place 5, so the dye stays in the basket.
        game.Hand("product_dye_red", game.Cell(5));
        Assert.Equal(1, game.Stock("product_dye_red"));
        game.Hand("product_dye_red", game.Cell(4));
        Assert.Equal(("- # # # tunic_leather_red - -", Dye(DyeColor.Red)), (villager.Carried(), ClothColor()));
        // Red is already on the tunic, so blue has to be confirmed before it replaces it.
        game.Hand("product_dye_blue", game.Cell(4));
        Assert.Equal("Already colourful", game.Answer("Yes"));
        game.AssertBothSidesAgree();

        game.ComeBack();
        // The villager must be fetched again after coming back. The local functions below read
        // this same variable, so they follow it to the new one.
        villager = game.Villagers[0];
        Assert.Equal(("- # # # tunic_leather_blue - -", Dye(DyeColor.Blue)), (villager.Carried(), ClothColor()));

        game.Tap(villager);
        // Boots in place 4 push the tunic out. The slot is green now, yet the cloth goes back to
        // the leaves, as boots don't colour it.
        game.Hand("product_boots_fur_green", game.Cell(4));
        Assert.Equal((DyeColor.Green, leaves), (villager.Slot(4).DyeColor, ClothColor()));
        // The second tunic was never dyed, so the slot must not keep the green of the boots or the
        // blue of the first tunic.
        game.Hand(Tunic, game.Cell(4));
        Assert.Equal(DyeColor.None, villager.Slot(4).DyeColor);
        game.AssertBothSidesAgree();

        // Single also checks that exactly one cloth part is shown, so a tunic drawn over the
        // leaves would fail.
        string ShownCloth() => ((MeshRenderModule)villager.Owner.Renderer).PrefabInstance!.GetBelow<Engine.FigureSkin>()!.Parts.Single(part => part.StartsWith("cloth", StringComparison.Ordinal));
        Engine.Color ClothColor() => villager.Owner.GetModule<ColorSchemeModule>()!.ClothColor;
        Engine.Color Dye(DyeColor color) => game.Get<IDyeManager>().GetColor(color);
    }

    [Fact]
    public void A_dye_goes_onto_what_somebody_wears_wherever_it_is_dropped_and_is_never_wasted()
    {
        // Three dyes meet three cases: somebody with a tunic, somebody with boots and somebody
        // with nothing to dye.
        using var game = PlayedGame.Start(park => park.Level(14).NoQuests().Goods("product_dye_blue", 3)
            .Villager(0, tools: ["product_bag_leather", "product_tunic_leather"]).Villager(1, tools: ["product_boots_leather"]));
        var (dressed, booted, bare) = (game.Villagers[0], game.Villagers[1], game.Villagers[2]);
        var texts = game.Listen<ShowScrollingMessageMessage>();

        game.Hand("product_dye_blue", dressed);
        Assert.Contains("tunic_leather_blue", dressed.Carried());
        // The same colour again would change nothing, so a popup says so and the dye is kept.
        game.Hand("product_dye_blue", dressed);
        Assert.Contains("the same colour", game.UntilPopup()!.Content);
        game.Back();
        game.Hand("product_dye_blue", bare);
        Assert.Equal(Loca.Get("dye_dropped_elsewhere"), Assert.Single(texts).State.Text);

        game.Tap(booted);
        game.Hand("product_dye_blue", game.Controls("EmployeeContextMenu/portrait").Single());
        Assert.Contains("boots_leather_blue", booted.Carried());
        game.Hand("product_dye_blue", game.Cell(5));
        // The list isn't cleared in this test: one text came from the bare villager and one from
        // the empty place 5.
        Assert.Equal(2, texts.Count);
        // The tunic and the boots took one dye each, so 3 - 2 = 1 is left after six drops.
        Assert.Equal(1, game.Stock("product_dye_blue"));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void The_portrait_beside_the_idle_shows_what_is_put_on_and_taken_off()
    {
        using var game = PlayedGame.Start(park => park.Level(9).NoQuests().Goods("product_coat_fur", 1));
        game.Tap("CyclerButton");
        game.Wait(0.5f);
        var portrait = game.UntilShown<UnassignedEmployeeCyclerWidget>().GameEntityView!;
        game.Hand("product_coat_fur", game.Cell(4));
        // The portrait is given up to a second to catch up, since it is a figure of its own beside
        // the one in the park.
        game.Until("the coat is seen", () => IsSeen("cloth_fur"), 1);
        game.Tap(game.Cell(4).RemoveButton!);
        game.Until("the leaves are seen", () => IsSeen("cloth_leaf"), 1);

        bool IsSeen(string part) => portrait.PreviewObject?.GetBelow<Engine.FigureSkin>()?.Parts.Contains(part) == true;
    }

    /// <summary>
    /// A durability of null means the tool is gone, and 0 that it is still in the pocket, worn out.
    /// Mending takes 5 - 1 = 4 crystals and needs two times yes. Without crystals the same answers
    /// leave the tool at 0. Going back at either question keeps it unpaid, while no and the close
    /// button both give it up.
    /// </summary>
    [Theory]
    [InlineData(5, "=Yes =Yes", 50400f, 1)]
    [InlineData(0, "=Yes =Yes", 0f, 0)]
    [InlineData(5, "back", 0f, 5)]
    [InlineData(5, "=No", null, 5)]
    [InlineData(5, "RepairEquipmentNotification/close", null, 5)]
    [InlineData(5, "=Yes back", 0f, 5)]
    public void A_worn_out_tool_is_mended_kept_or_gone(int crystals, string answers, float? durability, int left)
    {
        // Dear enough to tell the price of mending from that of a new one.
        const string Axe = "product_marble_axe";
        using var game = PlayedGame.Start(park => park.NoQuests().Crystals(crystals).Villager(0, tools: [Axe], durability: 0));
        // Each word is one popup's answer, and "back" stands for the back key. The split is at
        // spaces, so a target with a space in its name can't be used here.
        foreach (var answer in answers.Split(' '))
        {
            game.UntilPopup();
            if (answer == "back")
                game.Back();
            else
                game.Tap(answer);
            game.Wait(0.5f);
        }
        game.ClosePopups();
        Assert.Equal((durability, left, 0), (game.Villagers[0].Slot(0).Equipment?.Durability, game.Stock(Crystals), game.Stock(Axe)));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_question_about_a_worn_out_tool_that_was_put_off_comes_back_when_it_is_needed()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Put("birchtree").Villager(0, tools: [Axe], durability: 0));
        game.UntilPopup();
        game.Back();
        game.Wait(1);
        // Putting the question off holds for as long as nobody needs the tool; sending the
        // villager to the birch brings it up again.
        Assert.False(game.HasPopup);
        game.Tap(game.Villagers[0]);
        game.Tap("birchtree");
        game.UntilShown<RepairEquipmentNotification>();
        game.Answer("No");
        game.Wait(1);
        Assert.False(game.HasPopup);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Feed_that_is_used_up_goes_with_the_question_and_a_tool_only_after_a_yes()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Villager(0, tools: [Axe], durability: 0).Villager(1, tools: ["product_feed_grain"], durability: 0));
        // Each of the two villagers brings a question, and both are put off in the same way.
        for (var question = 0; question < 2; question++)
        {
            game.UntilShown<RepairEquipmentNotification>();
            game.Back();
            game.Wait(1);
        }
        var axe = game.Villagers[0].Slot(0);
        // After the same answer the axe still lies in its pocket at 0, while the feed has left its
        // slot.
        Assert.Equal((Axe, null), (axe.Equipment?.EquipmentId.Value, game.Villagers[1].Slot(0).Equipment));

        game.Tap(game.Villagers[0]);
        game.Tap(game.Cell(0).RemoveButton!);
        // The button asks before it throws a worn out tool away, and no leaves it where it was.
        game.Answer("No");
        Assert.NotNull(axe.Equipment);
        game.Drag(game.Cell(0), "DropTarget");
        game.Answer("Yes");
        // A yes empties the slot without filling the basket, so the stock stays at 0.
        Assert.Equal((null, 0), (axe.Equipment, game.Stock(Axe)));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Nothing_is_offered_for_somebody_whose_days_are_over()
    {
        // The age lies one past the life span, so the villager is due to die as soon as the game
        // starts, with a worn out axe in the pocket.
        using var game = PlayedGame.Start(park => park.NoQuests().Crystals(5)
            .Villager(0, home: "building_grass_hut", age: (long)park.Player.Documents.All("employees")[0]["life_span"]! + 1, tools: [Axe], durability: 0));
        game.UntilPopup();
        game.UntilShown<EmployeeDeathNotification>();
        game.Answer("OK");
        // The wait gives a late question about the axe time to show up before its absence is
        // checked.
        game.Wait(5);
        Assert.Equal((false, 5), (game.HasPopup, game.Stock(Crystals)));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void No_pocket_is_sold_for_somebody_who_dies_while_the_player_thinks_it_over()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Crystals(100).Villager(0, home: "building_grass_hut", age: (long)park.Player.Documents.All("employees")[0]["life_span"]! - 30));
        game.Tap(game.Villagers[0]);
        game.Tap(game.Cell(1));
        // The question about the pocket is open while the last 30 of the life span run out, so the
        // yes comes too late and must cost nothing.
        game.Skip(TimeSpan.FromMinutes(1));
        game.Answer("Yes");
        game.UntilShown<EmployeeDeathNotification>();
        Assert.Equal(100, game.Stock(Crystals));
        game.ClosePopups();
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_full_basket_takes_nothing_back_but_what_the_dead_leave()
    {
        // No space is left in the basket, so the tool can't be taken off and stays in the pocket.
        using var game = PlayedGame.Start(park => park.NoQuests().Villager(0, tools: [Axe], durability: 5400).Goods("product_wood", 5).FreeSpace(0));
        game.Tap(game.Villagers[0]);
        game.Tap(game.Cell(0).RemoveButton!);
        game.UntilPopup();
        game.ClosePopups();
        Assert.Equal("stone_axe # # # - - -", game.Villagers[0].Carried());

        // The age is set while the game is away. With 150 left to live, the five minutes skipped
        // below are enough.
        game.ComeBack(meanwhile: park => park.Villager(0, home: "building_grass_hut", age: (long)park.Player.Documents.All("employees")[0]["life_span"]! - 150));
        game.Skip(TimeSpan.FromMinutes(5));
        game.UntilShown<EmployeeDeathNotification>();
        game.Answer("OK");
        game.Wait(3);
        // The axe arrives although the basket had no space for it, so an inheritance isn't held to
        // the limit.
        Assert.Equal(1, game.Stock(Axe));
        game.AssertBothSidesAgree();
    }
}

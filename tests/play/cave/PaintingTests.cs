/*
 * Plays the painted walls of the cave, where boxes give parts and nine parts make a picture that
 * shortens work. Parts come from boxes or are bought with crystals, and boxes come from rewards,
 * workshops, the altar or the server's waiting list. The tests set up a wall that is nearly done,
 * enter through Enter, and read it through Wall, Boost or the manager. Boxes have to be known to
 * game and server alike, so tests that grant them in play do it on both sides, and restarts show
 * what was really saved.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Faith;
using Tuppets.Progress;
using Tuppets.Server.Cave;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Tests.Play;

/// <summary>Boxes hold the parts of paintings, and a whole painting makes work faster.</summary>
public sealed class PaintingTests
{
    private const string House = "painting_build_1", Box = "product_painting_box_build", Den = "building_painters_den", Crystals = "product_currency_premium";

    [Fact]
    public void Parts_are_painted_and_bought_until_the_picture_makes_building_faster()
    {
        // Seven parts are painted and the box holds the eighth, so the ninth is left to be bought.
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests().Crystals(4).Painted(House, 7).PaintBox(House + "_part_8"));
        Enter(game);
        game.Tap("PaintBox#1");
        // Two quick taps must use the box only once.
        game.DoubleTap("BtnUsePart");
        game.ClosePopups();
        game.Wait(1.5f);
        // Eight painted parts and then the number of the missing one: eight signs, a blank and 9.
        Assert.Equal("######## 9", Wall(game));
        game.ComeBack(TimeSpan.Zero);

        Enter(game);
        // A factor of 1 means no gain: eight of nine parts do not help yet.
        Assert.Equal(1, Boost(game));
        game.Tap("GOMissing/=9");
        game.UntilPopup();
        game.Tap("PopupButton");

        // Leaving before the part has appeared must not leave a hole.
        game.Until("the question is gone", () => !game.HasPopup);
        game.Get<Core.IMessageBus>().Publish(new Ui.Navigate(this, typeof(PaintingsChamberWindow), Ui.NavigateAction.Close));
        Enter(game);
        // The part costs 3 of the 4 crystals and the finished picture brings 5, which makes 6. The
        // wall must show nine painted parts and no question mark.
        Assert.Equal(("#########", 4 - 3 + 5), (Wall(game), game.Stock(Crystals)));
        Assert.Equal(0.92f, Boost(game), 3);
        game.AssertBothSidesAgree();
        game.ComeBack(TimeSpan.Zero);
        // Read right after the restart without entering the cave, so the gain must come from the
        // loaded state and not from opening the window.
        Assert.Equal(0.92f, Boost(game), 3);
    }

    [Fact]
    public void A_part_that_cannot_be_painted_says_why_and_is_traded_in()
    {
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests().Crystals(4).Painted(House, 1).PaintBox(House + "_part_1").PaintBox("painting_build_2_part_4"));
        var shards = game.Stock("product_premium_shard");
        Enter(game);
        // Part numbers run on from one picture to the next: the fourth part of the second picture
        // is 9 + 4 = 13. The first box is a part that is already on the wall, the second belongs
        // to a picture above the player's level.
        foreach (var (number, reason) in new[] { (1, "already_placed"), (13, "evolevel") })
        {
            // The first box is tapped in both rounds, because trading one in removes it and the
            // next moves up.
            game.Tap("PaintBox#1");
            var popup = game.UntilShown<PaintingPartNotification>();
            Assert.Equal((number, false, App.Loca.Get("paintingpart_not_usable_" + reason)), (popup.PartVM.PartNumber, popup.BtnUsePart.Interactable, popup.TxtNotUsable.Text));
            game.Tap("recycle");
            Assert.Single(game.Controls("effects/DroppedResourceEffect"));
            game.Wait(2);
        }
        Assert.Equal(shards + 4, game.Stock("product_premium_shard"));
        Assert.Empty(game.Controls("ImgIcon"));

        // Crystals know no level; the second part finds none left.
        game.Tap("PaintingsArea/next");
        // The first two parts of the second picture, 9 + 1 and 9 + 2. With 4 crystals the first
        // purchase leaves 1, too little for another, so just one part is added in the end.
        foreach (var number in new[] { 10, 11 })
        {
            game.Tap($"GOMissing/={number}");
            game.UntilPopup();
            game.Tap("PopupButton");
            game.Wait(1);
            game.ClosePopups();
        }
        Assert.Single(game.Get<IPaintingsManager>().GetUserPainting("painting_build_2")!.PartsData, part => part.AlreadyAdded);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Boxes_come_from_the_server_from_rewards_and_from_the_painters_also_after_a_reload()
    {
        const string hunt = "product_painting_box_hunt";
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests().Building(Den).Goods("product_ochre", 3).Goods("product_bark", 3).Goods("product_plank", 2).Food(50)
            .With(player => Paintings.Chamber(player)["pending_boxes"] = new JArray(Box, Box, hunt, Box)));
        // The waiting boxes must all arrive, in the order in which the server kept them.
        Assert.Equal([Box, Box, hunt, Box], game.Get<IPaintingsManager>().GetPaintingBoxes().Select(box => box.PaintingBoxId.Value));
        game.AssertBothSidesAgree();

        game.Expect(App.Loca.Get("popup_app_restart_requested_title"));
        ReloadTests.Reload(game);
        game.Enter();
        // With two dollar signs a value stands in double braces and single ones belong to the
        // JSON. The blank between the last two braces keeps them from being read as the end of a
        // value.
        var reward = JObject.Parse($$"""{"type":"PaintingBox","params":{"painting_box_id":"{{hunt}}","amount":"3"} }""");
        game.Ask(player =>
        {
            Server.Rewards.Reward.Grant(player, reward);
            return 0;
        });
        // The same reward is granted to the server above and to the game here. With one of them
        // left out, the comparison at the end would find different boxes.
        game.Get<IRewardManager>().GrantRewards([reward.ToObject<VOReward>()!]);
        var window = Enter(game);
        Assert.Equal(4, game.Controls("ImgIcon").Length);
        game.Tap("Build");
        game.Tap("Farm");
        Assert.Equal(3, game.Controls("ImgIcon").Length);
        game.Tap("Hunt");
        game.Tap(window.BoxesWareHouse.BtnToBuilding);
        game.UntilShown<ProductionWindow>();
        game.Back();

        game.Plan(Den, "recipe_painting_box_build", 1);
        game.Tap("ProductionIngameInfo/StartButton");
        game.Staff(Den, 0);
        game.Skip(TimeSpan.FromHours(1));
        game.TakeResult(Den);
        // Three boxes from the start and the one from the painters make 4. The stock stays at 0,
        // since a box goes to the chamber and not into the storehouse.
        Assert.Equal((4, 0), (game.Get<IPaintingsManager>().GetPaintingBoxesForTheme(PaintingThemes.Build).Count, game.Stock(Box)));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_picture_that_was_finished_in_passing_is_celebrated_at_the_next_visit()
    {
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests().Painted(House, 8).PaintBox(House + "_part_9"));
        Enter(game);
        game.Tap("PaintBox#1");
        game.Tap("BtnUsePart");
        // Leaves at once, before the celebration can begin. It must not play outside the chamber,
        // must be made up for at the next visit, and must then no longer be due.
        game.Back();
        game.Wait(3);
        Assert.Empty(game.Controls("effects/DroppedResourceEffect"));
        Enter(game);
        game.Wait(1.5f);
        Assert.Contains(game.UntilShown<PaintingsAreaViewModel>().Object.AllBelow<PaintingViewModel>(), page => page.Complete.Object.ActiveInHierarchy);
        Assert.False(game.Get<IPaintingsManager>().GetUserPainting(House)!.IsCelebrationDue);
    }

    [Fact]
    public void Gifts_at_the_altar_bring_the_last_part_of_a_picture_which_makes_gathering_faster()
    {
        const string picture = "painting_hunt_2", tree = "firtree";
        using var game = PlayedGame.Start(park =>
        {
            park.Level(18).NoQuests().Unlock("feature_working_options").Food(50).Goods("product_plank", 1).Painted(picture, 8).Building(Wishing.Altar, stage: 1).Last["sacrifice_current"] = 395;
            // Index 8 is the ninth part, the only one still missing. Its huge rarity value makes
            // the draw practically certain, so the test does not depend on luck.
            park.Player.Call.Tables.Row("products.paintings", picture)["parts"]![8]!["rarity"] = 100_000_000;
        });
        // Measured before the picture is whole, as the later time is compared with it.
        var before = TimeGathering();
        game.OpenAltar();
        game.Drag(game.Tile("product_plank").Face, "DropSlot");
        game.Answer("OK");
        game.Tap("SelectionButton");
        game.Wait(1);
        game.Tap("SacrificeWindow/next");
        game.Wait(1);
        game.Tap(game.Wish("sacrifice_paint_hunt").ButtonStart);
        game.Wait(1);
        game.ComeBack(TimeSpan.FromHours(3.1));
        game.TapPinOver(Wishing.Altar, SacrificeEntityModule.FinishPinType);
        game.Answer("OK");
        game.AssertBothSidesAgree();
        game.ComeBack(TimeSpan.Zero);

        Enter(game);
        game.Tap("Hunt");
        game.Tap("PaintBox#1");
        game.Tap("BtnUsePart");
        game.Wait(1.5f);
        // The 8 percent are the same gain that the factor of 0.92 expresses below.
        Assert.Equal("Gathering is 8 percent faster.", game.UntilShown<PaintingsAreaViewModel>().Object.AllBelow<PaintingViewModel>().Single(page => page.Complete.Object.ActiveInHierarchy).TxtCompleteBoost.Text);
        Assert.NotEmpty(game.Controls("effects/DroppedResourceEffect"));
        Assert.False(game.Get<IPaintingsManager>().GetUserPainting(picture)!.GetPart(picture + "_part_9")!.PendingActivation);
        game.Back();
        // The cast matters: both times are whole numbers, and the shorter divided by the longer
        // would give 0. Two decimals allow for the rounding to seconds.
        Assert.Equal(0.92, (double)TimeGathering() / before, 2);

        long TimeGathering()
        {
            game.Send(0, tree, 3);
            var seconds = game.Supplier(tree).CompletionTime!.GetRemainingSeconds();
            game.AssertBothSidesAgree();
            // Calling the workers back frees the tree and the villager, so that the same trip can
            // be sent and measured a second time.
            game.Supplier(tree).CallWorkersBack();
            return seconds;
        }
    }

    [Fact]
    public void Boxes_that_were_earned_when_the_game_ended_come_once_with_the_next_start()
    {
        // The boxes are earned on the server before the game starts, and the game is then killed.
        // The first restart has to deliver them and the second must not do so again, so the number
        // stays at 2.
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests().With(player => PaintingBoxes.Earn(player, Box, 2)));
        game.Kill();
        game.ComeBack(TimeSpan.Zero);
        game.ComeBack(TimeSpan.Zero);
        Assert.Equal(2, game.Get<IPaintingsManager>().GetPaintingBoxes().Count);
        game.AssertBothSidesAgree();

        // The comparison looks into the chambers.
        game.Get<IPaintingsManager>().GetPaintingBoxes().Clear();
        game.Get<IPaintingsManager>().GetUserPainting(House)!.PartsData[0].AlreadyAdded = true;
        game.Chamber<DecoStorageChamberModule>().Chamber.Decorations.Add(new VOChamberDeco { Id = "stray" });
        // Boxes, a part and a decoration were changed in the game only. The comparison must fail
        // and name all three; if it overlooked a chamber, its agreement in other tests would mean
        // nothing.
        var differences = Assert.Throws<PlayFailure>(() => game.AssertBothSidesAgree()).Message;
        Assert.All(["Boxes", House + "_part_1", "stray"], word => Assert.Contains(word, differences));
    }

    [Fact]
    public void The_cave_shows_one_steady_pin_until_every_chamber_that_calls_was_seen()
    {
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests().Stored("deco_torch", -1));
        var bus = game.Get<Core.IMessageBus>();
        // Level 9 opens nothing on the walls and must not call the player, while level 8, sent
        // next, must.
        bus.Publish(new NewEpochReachedMessage(this, null!, 9));
        game.ClosePopups();
        Assert.False(game.Chamber<PaintingsChamberModule>().ActionRequired);
        bus.Publish(new NewEpochReachedMessage(this, null!, 8));
        game.Wait(4);
        // Listening begins only after the pin had time to appear. What comes from here on would be
        // the pin shown anew, which would make it flicker.
        var shown = game.Listen<View.ShowPinMessage>();
        game.Wait(7);
        Assert.DoesNotContain(shown, message => message.Config.IconName == "pin_cave");

        // Two chambers call, but there is one pin at a time: the one for the paintings follows
        // once the nook has been seen.
        game.TapPinOver(CaveVisits.Cave, "pin_cave_deco_chamber_storage");
        game.EnterChamber<DecoStorageChamberWindow>("Treasure nook");
        game.Tap("BtnCollect");
        game.Back();
        game.TapPinOver(CaveVisits.Cave, "pin_cave_paintings");
        Enter(game);
        game.Back();
        game.Wait(4);
        Assert.Null(game.PinOver(CaveVisits.Cave, "pin_cave_paintings"));
    }

    [Fact]
    public void The_wall_opens_where_something_new_is_and_then_where_it_was_left()
    {
        using var game = PlayedGame.Start(park => park.Level(20).NoQuests());
        var bus = game.Get<Core.IMessageBus>();
        // Each round pairs some news with the start of the picture's id that must then be in view.
        // The last round has no news, so the wall must open where the second one left it.
        foreach (var (news, first) in new (Action, string)[]
        {
            (() => bus.Publish(new NewEpochReachedMessage(this, null!, 18)), "painting_hunt_2"),
            (OpenBox, "painting_pray"),
            (() => { }, "painting_pray"),
        })
        {
            news();
            game.ClosePopups();
            Enter(game);
            game.Wait(1.5f);
            // Loaded pages may lie out of sight, so it is not enough that the page exists: its
            // fifth part must also be within reach of a tap.
            Assert.Contains(game.UntilShown<PaintingsAreaViewModel>().Object.AllBelow<PaintingViewModel>(), page =>
                page.Data?.Id.StartsWith(first, StringComparison.Ordinal) == true && game.CanTap($"GOMissing/={page.Parts[4].PartNumber}"));
            game.Back();
        }

        void OpenBox()
        {
            const string pray = "product_painting_box_pray";
            // The box is earned on the server first, because the game then opens it through its
            // manager and the server must have one to open.
            game.Ask(player =>
            {
                PaintingBoxes.Earn(player, pray, 1);
                return 0;
            });
            game.Get<IPaintingsManager>().OpenBoxes(pray, 1);
        }
    }

    /// <summary>
    /// Gives the rarities of two parts and how many rolls each must win. In these rows the second
    /// part gets ten rolls per point and the first ten per point and nine more: rarities 1 and 3
    /// give 19 and 30.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 19, 30)]
    [InlineData(0, 5, 9, 50)]
    [InlineData(2, 0, 29, 0)]
    public void Parts_are_drawn_by_their_rarity(int first, int second, int firstDraws, int secondDraws)
    {
        List<VOPaintingPartTemplate> parts = [new() { Rarity = first }, new() { Rarity = second }];
        // Instead of chance, each possible roll is fed in once, so the counts are exact. For 19
        // and 30 these are the rolls 1 to 49.
        var drawn = Enumerable.Range(1, firstDraws + secondDraws).Select(roll => CreatePaintingBoxCommand.DrawPart(parts, (least, beyond) =>
        {
            // The upper limit is exclusive: with 49 rolls the draw must ask for 1 and 50.
            Assert.Equal((1, firstDraws + secondDraws + 1), (least, beyond));
            return roll;
        }));
        Assert.Equal(firstDraws, drawn.Count(part => part == parts[0]));
    }

    private static PaintingsChamberWindow Enter(PlayedGame game) => game.EnterChamber<PaintingsChamberWindow>("Painted walls");

    /// <summary>
    /// A factor on the time that building takes: 1 changes nothing, and less is faster.
    /// </summary>
    private static float Boost(PlayedGame game) => game.Get<IBoostManager>().GetBoostForWorkingPlace((WorkingPlaceType)"construction");

    /// <summary>
    /// Writes the first picture as text, one piece per part: a sign for a painted part, a blank and
    /// the number for a missing one. A question mark means that neither is shown, which is a hole
    /// in the wall.
    /// </summary>
    private static string Wall(PlayedGame game) => string.Concat(game.UntilShown<PaintingsAreaViewModel>().Object.AllBelow<PaintingViewModel>().First(page => page.Data?.Id == House)
        .Parts.Select(tile => tile.GOActive.ActiveSelf ? "#" : tile.GOMissing.ActiveSelf ? " " + tile.TxtPartNumber.Text : "?"));
}

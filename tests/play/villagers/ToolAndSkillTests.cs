/*
 * Follows tools and skills through whole shifts: a missing axe, its wear, the points that work
 * brings and the skills they buy. Jobs are sent and collected through PlayedGame, time is skipped
 * or spent away, and the results are read from the villager's slots and experience, the stock and
 * the working place. PinOf waits for a pin that opens the next popup. The last test skips the jobs
 * and feeds ExperienceModule directly.
 */
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public sealed class ToolAndSkillTests
{
    private const string Axe = "product_stone_axe";
    private const string Birch = "birchtree";

    [Fact]
    public void An_axe_is_missed_handed_over_and_worn_down_and_what_was_learnt_brings_more_bark()
    {
        // Nineteen points of experience are one short of the second level, so the first job is
        // enough to bring a point. The durability is written straight into the saved product
        // before the game starts.
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Unlock("feature_working_options").Food(40).Remove(Birch).Put(Birch).Put(Birch).Goods(Axe, 1)
            .With(player => player.User.SelectToken($"warehouse.products[?(@.product_id == '{Axe}')]")!["durability"] = 1000)
            .Villager(0, home: "building_grass_hut", experience: 19));
        var villager = game.Villagers[0];

        // With bare hands the tree says what it takes, and nothing is eaten.
        game.Tap(villager);
        game.Tap(game.Thing(Birch));
        game.Tap(PinOf(game, WorkingPlaceAssignmentModule.PIN_TOOL_MISSING));
        var missing = game.UntilShown<MissingToolNotification>();
        Assert.Equal([Axe, "product_marble_axe"], missing.Object.AllBelow<MissingEquipmentViewModel>().Select(cell => cell.Equipment!.Id.Value));
        Assert.Equal("This job needs one of these:", missing.TxtInfoDescription.Text);
        game.Answer("OK");
        // The refused job leaves the villager idle and the food at 40.
        Assert.Equal((false, 40), (villager.IsWorking, game.Get<IFoodManager>().CurrentFood));
        game.AssertBothSidesAgree();

        game.Hand(Axe, game.Cell(0));
        // An axe with 1000 left shows 10 percent, as 1000 of 10800 is 9.3 and the card rounds up.
        Assert.Equal(("stone_axe # # # - - -", "10%"), (villager.Carried(), game.Cell(0).Durability.Text));
        game.Back();
        game.Back();
        game.Send(0, Birch, 1);
        game.AssertBothSidesAgree();
        game.Skip(TimeSpan.FromMinutes(6));
        game.Collect(Birch);
        // The first shift wears the axe by 1000 - 700 = 300, brings 8 bark and lifts the villager
        // over the level.
        Assert.Equal((8, 700, 1ul), (game.Stock("product_bark"), villager.Slot(0).Equipment!.Durability, villager.Employee.Experience.Points));
        game.AssertBothSidesAgree();

        // A choice that isn't confirmed changes nothing.
        game.Wait(3);
        game.Tap(PinOf(game, SkillModule.PointsPin));
        game.Tap("SkillCard#1/ImproveButton");
        game.Back();
        Assert.Equal((1ul, 0), (villager.Employee.Experience.Points, villager.Employee.Skills.Sum(skill => skill.Level)));

        game.Tap(PinOf(game, SkillModule.PointsPin));
        game.Tap("SkillCard#2/ImproveButton");
        Assert.Empty(game.Controls("ImproveButton"));
        // Two quick taps must spend one point and not two; the checks below find no point left and
        // a single skill at level 1.
        game.DoubleTap("=All right");
        Assert.NotEmpty(game.Controls("FireworkOverlay/spark"));
        game.Until("the popup has closed", () => !game.HasPopup, 3);
        Assert.Equal((0ul, "skill_digger"), (villager.Employee.Experience.Points, villager.Employee.Skills.Single(skill => skill.Level == 1).Template.Id));
        game.Until("the pin has gone", () => !game.World.Scenes.FindAll<Pin>().Exists(pin => pin.PinType == SkillModule.PointsPin), 1);
        game.AssertBothSidesAgree();

        // The long shift yields 8 x 2.5, and a twentieth more for the skill; it is the end of the axe.
        game.Send(0, Birch + "#2", 3);
        // The shift ends while the game is away, so the bonus and the worn out axe have to survive
        // the return.
        game.ComeBack(TimeSpan.FromHours(4));
        game.ClosePopups();
        game.Collect(Birch + "#2");
        game.UntilShown<RepairEquipmentNotification>();
        game.Answer("No");
        // The first 8 bark are still in stock, and 8 x 2.5 x 1.05 = 21 come on top. The no gives
        // up the axe, which is in neither the pocket nor the basket.
        Assert.Equal(("- # # # - - -", 8 + 21, 0), (game.Villagers[0].Carried(), game.Stock("product_bark"), game.Stock(Axe)));
        // The bonus belonged to that shift, and the place is back at 1 once it has been collected.
        Assert.Equal(1, game.Supplier(Birch + "#2").WorkingPlaceData.DropBonus, 0.0001f);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_worker_keeps_its_tool_until_the_card_calls_it_back()
    {
        // An experience of 100 lies past the levels at 20 and 74 but not 161, which makes two
        // points to spend.
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Remove(Birch).Put(Birch).Goods("product_boots_fur", 1)
            .Villager(0, home: "building_grass_hut", tools: [Axe], experience: 100));
        var villager = game.Villagers[0];
        game.Send(0, Birch);
        game.Skip(TimeSpan.FromMinutes(1));

        // Somebody at work takes no boots and gives up no tool; both are refused with the same
        // title.
        game.Hand("product_boots_fur", villager);
        Assert.Equal("Not now", game.Answer("OK"));
        var card = game.UntilShown<EmployeeContextMenu>();
        Assert.Equal((true, false), (card.AssignmentInfo.ActiveSelf, card.Question.ActiveSelf));
        game.Tap(game.Cell(0).RemoveButton!);
        Assert.Equal("Not now", game.Answer("OK"));

        // The back key in the middle of the firework takes nothing back, and the place gets no bonus from it.
        game.Tap("skills");
        game.Tap("SkillCard#2/ImproveButton");
        game.Tap("=All right");
        game.Back();
        // Two points less the one spent leaves 1, so the back key didn't undo the purchase.
        Assert.Equal(1ul, villager.Employee.Experience.Points);

        game.Tap("AssignmentInfo/cancel");
        Assert.Equal((false, false, true), (villager.IsWorking, card.AssignmentInfo.ActiveSelf, card.Question.ActiveSelf));
        Assert.Equal(1, game.Supplier(Birch).WorkingPlaceData.DropBonus);
        // One minute of work takes 60 from 10800. The range goes 40 lower for the time that passes
        // during the taps.
        Assert.InRange(villager.Slot(0).Equipment!.Durability, 10700, 10740);
        game.AssertBothSidesAgree();

        // A window takes the whole screen.
        game.Back();
        game.Tap("settings");
        game.UntilShown<SettingsWindow>();
        Assert.Equal((false, null), (card.Object.ActiveSelf, EmployeeDataProvider.CurrentSelected));
    }

    [Fact]
    public void Only_one_villager_is_selected_and_none_after_a_restart()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.Tap(game.Villagers[0]);
        // Holding selects just as a tap does, and the first villager loses the selection to the
        // second.
        game.Hold(game.Villagers[1]);
        Assert.Equal([false, true, false], game.Villagers.Select(villager => villager.Selected));
        game.ComeBack();
        Assert.Null(EmployeeDataProvider.CurrentSelected);
    }

    [Fact]
    public void Points_come_with_each_level_that_is_crossed()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var (record, experience) = (game.Villagers[0].Employee.Experience, game.Villagers[0].Owner.GetModule<ExperienceModule>()!);
        (int, int, int) Gain(float factor, float gain)
        {
            // Factor and gain are set together, and the record goes on from call to call, so the
            // order of the calls below matters.
            record.BonusFactor = factor;
            experience.Gain(gain);
            return ((int)record.Current, (int)record.Points, (int)record.Level);
        }

        // The levels begin at 20, 74 and 161.
        record.Max = 170;
        var stars = game.Listen<EffectMessage>();
        // A gain is cut to whole points: 0.9 adds nothing and sends no effect.
        Assert.Equal((0, 0, 1), Gain(1, 0.9f));
        Assert.Empty(stars);
        // The gains add up from left to right: 10.9 x 1.5 = 16.35 counts as 16, then 20 reaches
        // level 2, then 25. The 500 stop at 170 but cross 74 and 161 on the way, so two points
        // come at once.
        Assert.Equal([(16, 0, 1), (20, 1, 2), (25, 1, 2), (170, 3, 4)], [Gain(1.5f, 10.9f), Gain(1, 4), Gain(1, 5), Gain(1, 500)]);
        var news = game.Listen<ExperienceChangedMessage>();
        // At the cap a further gain has no effect, and four points can't be taken from three.
        // Neither call sends a message.
        experience.Gain(1);
        experience.Use(4);
        Assert.Equal((3ul, 0), (record.Points, news.Count));
    }

    /// <summary>
    /// Waits up to five seconds for the pin, then looks it up again, so the caller gets one that is
    /// there now.
    /// </summary>
    private static Pin PinOf(PlayedGame game, string type)
    {
        Pin? Find() => game.World.Scenes.FindAll<Pin>().Find(pin => pin.PinType == type);
        game.Until("the pin is there", () => Find() != null, 5);
        return Find()!;
    }
}

/*
 * Plays the build window in a running game, from the texts on its cards to the plan that is put
 * down in the park. Each test starts a PlayedGame of its own from a prepared park, opens the
 * window or chooses a plan by taps, and then reads cards, entities or messages. Quests are
 * switched off in the preparation, and a test that needs one runs a BuildTaskAction itself.
 * Nothing is shared between the tests but the two plan names.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Buildings;
using Tuppets.Core;

namespace Tuppets.Tests.Play;

public sealed class BuildWindowTests
{
    private const string Hut = "construction_grass_hut", Torch = "construction_torch";

    [Fact]
    public void Each_card_has_its_button_or_tells_why_not()
    {
        // One finished torch and one torch site are put down. Both count towards the limit, which
        // gives the "2 of 2" below although only one of them is built.
        using var game = PlayedGame.Start(park => park.NoQuests().Unlock("construction_kitchen").Put("deco_torch").Put(Torch));
        var window = game.OpenBuildWindow();
        Assert.Equal([Hut, "construction_workbench", "construction_garden_hut", "construction_storage_hut"], window.Cards().Take(4).Select(card => card.PlanId));
        Assert.Equal(("Build", false, false), State("construction_workbench"));
        Assert.Equal(("From level 3", false, false), State("construction_kitchen"));
        Assert.Equal(("You have 2 of 2", true, true), State(Torch));
        Assert.Equal(("From level 2", true, false), State("construction_garden_hut"));

        // The level goes from 1 to 2 while the game is away. The garden hut stays locked, but its
        // reason changes, so a card has to name the next hindrance and not the first one it ever
        // had.
        game.ComeBack(meanwhile: park => park.With(player => player.User["evolevel"] = 2));
        game.OpenBuildWindow();
        Assert.Equal(("A task brings this plan", true, false), State("construction_garden_hut"));

        (string Text, bool HasLock, bool IsBuilt) State(string plan)
        {
            var card = game.Card(plan);
            // Button and overlay exclude each other. Only because of this may the next line take
            // the text from the button's state alone.
            Assert.NotEqual(card.SelectButton.ActiveSelf, card.LockedOverlay.ActiveSelf);
            return (card.SelectButton.ActiveSelf ? "Build" : card.SlotLockedText.Text, card.IsLockedWidget.ActiveSelf, card.IsBuiltWidget.ActiveSelf);
        }
    }

    [Fact]
    public void It_opens_where_something_is_left_to_build()
    {
        using var game = PlayedGame.Start(park =>
        {
            park.Level(6).NoQuests();
            foreach (var name in new[] { "grass_hut", "workbench", "garden_hut", "storage_hut", "kitchen" })
            {
                // Each of the five may stand once from level 1 on, and each stands once after the
                // next line. None of them can be built again, so the window must open where some
                // other card still has its button.
                park.Player.Call.Tables.Row("prototypes.constructions", "construction_" + name)["max_counts"] = new JArray(new JObject { ["evolevel"] = 1, ["count"] = 1 });
                park.Building("building_" + name);
            }
        });
        Assert.Contains(game.OpenBuildWindow().Cards(), card => card.SelectButton.ActiveSelf);
    }

    [Fact]
    public void What_is_new_is_offered_a_place_that_no_building_hides()
    {
        const string Home = "building_grass_hut";
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Building(Home, x: 87, y: 101));
        // The view is set right beside the hut at 87, 101, so that the free place for the new
        // thing is looked for close to it.
        game.LookAt(88, 99);
        var before = game.Entities;
        game.ChoosePlan(Torch);
        var (place, home) = (game.Entities.Except(before).Single().Spatial.OccupiedCells.Bounds, game.Thing(Home).Spatial.OccupiedCells.Bounds);
        // The strip is as wide as the new place, begins at its Y2 edge and is 3 deep. With Y2 at
        // 100 it covers 100 to 103, and a hut reaching into it would stand in front of the torch.
        Assert.False(home.Intersects(new Rectangle2D(place.X, place.Y2, place.Width, 3, 0, 1)));
    }

    [Fact]
    public void A_plan_that_waits_for_an_idea_leads_to_it()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests());
        game.OpenBuildWindow();
        var card = game.Card("construction_storage_hut");
        Assert.Equal("Research first: " + App.Loca.Get("research_research_storing_name"), card.SlotLockedText.Text);
        game.Tap(card.CultplaceLink.Get<Engine.Button>()!);
        game.UntilShown<Workshops.ResearchWindow>();

        // While the tribe thinks about it, a quest leads there.
        game.Wait(1);
        game.Tap("research_storing/StartButton");
        game.Wait(1);
        // Listening starts before the task runs, so the one message that the task sends is caught.
        var arrows = game.Listen<View.ShowEntityHighlightArrowsMessage>();
        new BuildTaskAction(game.Get<IMessageBus>(), "building_storage_hut").Do();
        // The task asks for a storage hut, yet the arrows point at the cult place alone, because
        // the plan still depends on the research that runs there.
        Assert.Equal([game.Thing("building_cult_place")], Assert.Single(arrows).GoodEntities);
    }

    [Fact]
    public void A_quest_leads_to_the_page_of_its_plan_and_the_menu_back_to_the_first()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        new BuildTaskAction(game.Get<IMessageBus>(), "deco_sundial").Do();
        var window = game.UntilShown<ConstructionWindow>();
        game.Wait(1.5f);
        Assert.Contains(window.Cards(), card => card.PlanId == "construction_sundial");
        Assert.Equal("Decoration", window.CategoryToggleGroup.On!.Name);
        game.Back();
        Assert.Equal(Hut, game.OpenBuildWindow().Cards()[0].PlanId);
        // The window variable still comes from the quest's visit. The check therefore relies on
        // the menu showing the same window object again, with its category set back.
        Assert.Equal("Building", window.CategoryToggleGroup.On!.Name);
    }

    [Fact]
    public void A_plan_that_is_given_up_leaves_no_trace()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var before = game.Entities;
        // Four ways to give up: back, the cancel button, opening the build window over the plan,
        // and a restart. They run in one game, so a trace left by one would spoil the count of the
        // next round.
        foreach (var giveUp in (Action[])[game.Back, () => game.Tap("cancel"), () => { game.OpenBuildWindow(); game.Back(); }, () => game.ComeBack()])
        {
            game.ChoosePlan(Hut);
            // A plan is already an entity before it is confirmed, which is why giving it up has
            // something to remove.
            Assert.Equal(before.Length + 1, game.Entities.Length);
            giveUp();
            game.Wait(0.5f);
            Assert.Equal((before.Length, true, false), (game.Entities.Length, game.Get<IInputManager>().IsDefaultInputMode(), game.HasPopup));
        }
        game.AssertBothSidesAgree();
    }
}

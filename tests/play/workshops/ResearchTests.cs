/*
 * Plays research at the elders' circle: starting an idea, staffing it with one or two villagers,
 * buying, giving up and collecting the result, as well as how the window leads to the idea that is
 * needed. An idea without its materials is only planned, yet it already holds the slot; once
 * materials are paid it waits for a worker, and it ends by time or by acceleration. TakeResult
 * then makes it known, which unlocks plans and moves quests on. Several tests cut the work short
 * close to its end, where the two sides could most easily disagree, and compare them with
 * AssertBothSidesAgree.
 */
using Tuppets.Buildings;
using Tuppets.Progress;
using Tuppets.Workshops;
using static Tuppets.Tests.Play.Workshopping;

namespace Tuppets.Tests.Play;

public sealed class ResearchTests
{
    private const string Storing = "research_storing", Wood = "product_wood", Stone = "product_stone";

    [Fact]
    public void Two_thinkers_halve_the_time_and_the_idea_unlocks_its_plan()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Quest("q_02_store_1").Food(50).Goods(Wood, 7).Goods(Stone, 6));
        game.ClosePopups();
        game.Tap("research");
        game.DoubleTap(Storing + "/StartButton");
        game.Wait(1);
        // The idea costs 6 wood and 6 stones, so 7 - 6 = 1 wood is left. The double tap must not
        // pay or start twice.
        Assert.Equal((true, 1, 0), (game.ResearchSlot().Started, game.Stock(Wood), game.Stock(Stone)));
        game.Staff(Circle, 0);
        game.Staff(Circle, 1);
        // Measured only when both are at work, since the second one shortens the time that is
        // left.
        Assert.InRange(game.ResearchSlot().CompletionTime!.GetRemainingSeconds(), 60, 90);
        game.AssertBothSidesAgree();

        // Two minutes are more than the 90 seconds at most that were left, so the idea is finished
        // on return.
        game.ComeBack(TimeSpan.FromMinutes(2));
        game.TakeResult(Circle);
        Assert.Equal("The tribe now knows: Keeping things", game.UntilPopup()!.Content);
        game.ClosePopups();
        game.Until("the quest is done", () => game.Get<IStoryTaskManager>().IsStoryTaskDone("q_02_store_1"), 10);
        game.ClosePopups();
        // The plan is unlocked by the collected idea, and both thinkers are free again.
        Assert.True(game.Get<IUnlockManager>().IsObjectUnlocked("construction_storage_hut"));
        Assert.All(game.Villagers, villager => Assert.Null(villager.CurrentAssignment));
        game.AssertBothSidesAgree();

        game.Tap(Circle);
        game.Until("the idea is ticked", () => game.Controls(Storing + "/FinishedCheckMark").Length > 0, 2);
    }

    [Fact]
    public void An_idea_that_makes_work_faster_says_so_on_its_card_and_when_it_is_known()
    {
        const string Edges = "research_sharp_edges", Bonus = "Workshops are 3 percent faster.";
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests());
        game.Tap(Circle);
        game.Wait(1);
        Assert.EndsWith("\n" + Bonus, game.World.Scenes.FindAll<ResearchSlotViewModel>().First(card => card.ResearchId == Edges).DescriptionLabel.Text);
        game.Back();
        // Publishes the message without any research, as only the wording of the popup is tested.
        // The bonus follows the name on a line of its own.
        game.Get<Core.IMessageBus>().Publish(new ResearchFinishedMessage(this, Edges));
        Assert.Equal("The tribe now knows: Sharp edges\n" + Bonus, game.UntilPopup()!.Content);
    }

    [Fact]
    public void An_idea_that_comes_too_early_leads_to_the_one_before_it()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().With(player => player.User["evolevel"] = 6).Goods(Wood, 20).Goods(Stone, 20));
        game.ClosePopups();
        // Starts two steps too far ahead: domestication needs snares first, and snares need sharp
        // edges. Each ShowFirst goes one step back until an idea can be started.
        NeededResearch.Show("research_domestication", this);
        game.Wait(1);
        game.Tap("research_domestication/ShowFirst");
        game.Wait(1);
        game.Tap("research_snares/ShowFirst");
        game.Wait(1);
        game.Tap("research_sharp_edges/StartButton");
        game.Wait(1);
        Assert.Equal("research_sharp_edges", game.ResearchSlot().Research?.Id.Value);
    }

    [Fact]
    public void An_idea_without_its_materials_is_only_planned_and_can_be_bought_for_and_given_up()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Food(50).Goods(Wood, 6).Goods(Stone, 0).Crystals(50));
        game.Tap(game.Villagers[0]);
        game.Tap(Circle);
        game.Tap(Storing + "/StartButton");
        game.Wait(1);
        // The stones lack, so the start only plans and the 6 wood stay untouched.
        Assert.Equal((false, 6), (game.ResearchSlot().Started, game.Stock(Wood)));
        var researches = game.Get<IResearchManager>();
        // Asks anew at each call, so the same helper follows the idea through its states.
        ResearchSlotState StateOf(string id) => researches.GetResearch(id)!.StateIn(ResearchManager.ResearchBuilding!);
        // A plan already blocks the other ideas, even though no work has begun.
        Assert.Equal((ResearchSlotState.Planned, ResearchSlotState.OtherResearchRunning), (StateOf(Storing), StateOf("research_sharp_edges")));

        // Who is sent there too early brings the panel back, which tells what lacks.
        game.Tap(game.Villagers[1]);
        // Choosing a villager hides the panel. This makes sure that the BuyButton tapped below
        // comes from the panel's return.
        Assert.Empty(game.Controls("ResearchIngameInfo/BuyButton"));
        game.Tap(Circle);
        game.Tap("ResearchIngameInfo/BuyButton");
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Wait(1);
        // The purchase covers the missing stones and starts the idea, which also takes the wood.
        // Now only a worker lacks.
        Assert.Equal((ResearchSlotState.WorkerMissing, 0), (StateOf(Storing), game.Stock(Wood)));
        game.Staff(Circle, 0);
        Assert.Equal(ResearchSlotState.Researching, StateOf(Storing));
        game.AssertBothSidesAgree();

        game.Tap(Circle);
        game.Tap("ResearchIngameInfo/CloseButton");
        game.UntilPopup();
        game.Tap("PopupButton");
        // Giving up returns nothing: with the wood gone the idea lacks material again, and the
        // slot no longer blocks the others.
        Assert.Equal((ResearchSlotState.MaterialMissing, ResearchSlotState.PrerequisitesNotMet), (StateOf(Storing), StateOf("research_pantry")));
        Assert.Null(game.Villagers[0].CurrentAssignment);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void An_idea_that_is_done_behind_the_question_stays()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Food(50).Goods(Wood, 6).Goods(Stone, 6));
        game.Tap("research");
        game.Tap(Storing + "/StartButton");
        game.Wait(1);
        game.Staff(Circle, 0);
        game.Tap(Circle);
        game.Tap("ResearchIngameInfo/CloseButton");
        game.UntilPopup();
        // Passes the end by a second while the question is still open. Agreeing then comes too
        // late: the idea must stay finished and collectable.
        game.Hurry(game.ResearchSlot().CompletionTime!.GetRemainingSeconds() + 1);
        game.Tap("PopupButton");
        game.TakeResult(Circle);
        Assert.True(game.Get<IResearchManager>().IsResearchFinished(Storing));
        game.AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 3)]
    [InlineData(false, -1)]
    public void Who_is_called_off_in_the_last_seconds_has_learnt_nothing_on_either_side_and_after_the_end_on_both(bool isGivenUp, int secondsLeft)
    {
        // Three cases: with 3 seconds left, one of two thinkers is called off or the whole idea is
        // given up; with -1, one is called off a second after the end.
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Food(50).Goods(Wood, 6).Goods(Stone, 6).Villager(0, home: Family.Hut).Villager(1, home: Family.Hut));
        game.Tap("research");
        game.Tap(Storing + "/StartButton");
        game.Wait(1);
        game.Staff(Circle, 0);
        game.Staff(Circle, 1);
        game.Save();
        // Subtracting secondsLeft stops 3 seconds short of the end, or for -1 goes one second
        // beyond it.
        game.Hurry(game.ResearchSlot().CompletionTime!.GetRemainingSeconds() - secondsLeft);
        if (isGivenUp)
            game.Get<IResearchManager>().CancelResearch(game.ResearchSlot(), game.Thing(Circle), false);
        else
            new Villagers.UnassignEmployeeCommand(game.Villagers[0].CurrentAssignment!, game.Villagers[0]).Execute();
        game.Wait(8);
        game.AssertBothSidesAgree();
        // An idea that was given up has no result, so waiting for its pin would fail.
        if (!isGivenUp)
            game.TakeResult(Circle);
        game.AssertBothSidesAgree();
        // The one called off has learnt only if the end had passed; the other learns unless the
        // idea was given up. The cases thus give (false, true), (false, false) and (true, true).
        Assert.Equal((secondsLeft < 0, !isGivenUp), (game.Villagers[0].Employee.Experience.Current > 0, game.Villagers[1].Employee.Experience.Current > 0));
    }

    [Fact]
    public void A_boost_that_was_thought_out_is_the_same_on_both_sides_also_when_the_thought_is_cut_short()
    {
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Goods(Wood, 6).Goods(Stone, 6));
        game.Tap(Circle);
        game.Tap("research_sharp_edges/StartButton");
        game.Wait(1);
        new ResearchWindowAction(ResearchManager.ResearchBuilding!).Open(this);
        var window = game.UntilShown<ResearchWindow>();
        game.Wait(1);
        // Calls the window's handler directly with the card's control. Nobody is sent to the
        // circle, so the acceleration alone brings the idea to its end.
        window.OnAccelerateProduction(game.Controls("research_sharp_edges/SlotButton")[0]);
        game.Tap("research_sharp_edges/CollectButton");
        game.UntilPopup();
        Assert.True(game.Get<IResearchManager>().IsResearchFinished("research_sharp_edges"));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void The_window_opens_at_the_idea_that_the_story_asks_for()
    {
        var (quest, idea) = ("", "");
        using var game = PlayedGame.Start(park =>
        {
            // Takes the quest from the tables and not by a fixed name: past the first seven
            // templates, the first task or part of a task that asks for research. Both values are
            // set while the park is prepared, so they can be used once Start has returned.
            var task = park.Player.Call.Tables["story_tasks"]["templates"]!.Skip(7).SelectMany(Server.Tables.GameTables.WithParts).First(task => (string?)task["type"] == "research");
            (quest, idea) = ((string)task["_id"]!, (string)task["params"]!["research_id"]!);
            park.Level(1).NoQuests().Quest(quest);
        });
        game.ClosePopups();
        var task = game.Get<IStoryTaskManager>().GetEpochs().SelectMany(epoch => epoch.WithParts()).Single(part => part.StoryTaskId == quest);
        // Guards the test itself: a quest that isn't under way would give the window no reason to
        // go to its idea.
        Assert.True(task.IsUnderWay);
        game.Tap("research");
        game.Wait(1.5f);
        // The button can be tapped only if the window has moved to the idea; the wait before it
        // lets that movement end.
        Assert.True(game.CanTap(idea + "/StartButton"));
    }

    [Fact]
    public void Of_several_quests_the_one_that_needs_an_idea_opens_the_window_there()
    {
        // The first asks for a long house, the second for a hall that nobody has thought of yet. An older idea can wait.
        using var game = PlayedGame.Start(park => park.Level(20).With(player => player.User["finished_research"]!.First!.Remove()));
        game.ClosePopups();
        game.Tap("research");
        game.Wait(1.5f);
        Assert.True(game.CanTap("research_great_roof/StartButton"));
    }
}

/*
 * Plays quests through the interface: the cards beside the park, their arrows, the story window
 * with its epochs and chapters, and the popups for gifts, finished chapters and new levels. A test
 * starts a park in a prepared state, taps as a player would, and reads the result from the scene,
 * the stock or the messages it listens to. Listening has to begin before the tap whose message is
 * wanted. Several tests then compare game and server or load the game again, since a reward has to
 * be paid once on both sides.
 */
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Server.StoryTasks;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public sealed class QuestTests
{
    private const string Berries = "product_berries";
    private const string Crystals = "product_currency_premium";

    [Fact]
    public void A_new_player_takes_the_gift_follows_the_quests_and_finishes_the_chapter_of_hunger()
    {
        using var game = PlayedGame.Start(new PlaySettings { HasGifts = true });
        var (flights, looks) = (game.Listen<EffectMessage>(), game.Listen<FocusMessage>());
        // Counts the reward flights since the last call, as RemoveAll takes out what it counts. A
        // call in between would change the later numbers.
        int Flown() => flights.RemoveAll(message => message.Effect is CollectEffect && message.Sender is VOReward);
        Assert.IsType<DailyGiftsNotificationData>(game.UntilPopup());

        // However long the calendar is looked at, the quests wait to be read.
        game.Wait(15);
        game.Tap("=OK");
        game.Wait(1);
        Assert.Equal(["q_01_hunger_1", "q_01_roof_1", "q_01_edge_1"], Rows(game).Select(row => row.StoryTask!.StoryTaskId));
        // Berries count from 12 here, so the four series below, at 2 berries each, just reach 20.
        Assert.Equal((true, "12/20", 1), (Rows(game)[0].IsOpen, Rows(game)[0].ProgressText.Text, Flown()));
        game.Tap(Rows(game)[0].Link!);
        Assert.Contains(game.Things("berrybush"), bush => bush.Spatial.CenterCell == looks[^1].Cell);
        game.Wait(11);
        Assert.False(Rows(game)[0].IsOpen);

        var berries = game.Stock(Berries);
        for (var series = 0; series < 4; series++)
            game.Gather("berrybush");
        Assert.Equal((berries + 8 + 5, 1), (game.Stock(Berries), Flown()));
        Assert.Equal(("q_01_hunger_2", true), (Rows(game)[^1].StoryTask!.StoryTaskId, Rows(game)[^1].IsOpen));

        game.OpenBasket();
        game.Drag(game.Tile(Berries).Face, "NeedsWidget/drop area");
        game.UntilShown<StoryTaskWindow>();
        game.Wait(0.5f);
        game.Tap("StoryTaskWindow/close");
        game.Until("the window is closed", () => game.World.Scenes.Find<StoryTaskWindow>() is null);
        Assert.Equal(1, Flown());
        game.AssertBothSidesAgree();

        var crystals = game.Stock(Crystals);
        for (var trips = 0; trips < 3 && !game.HasPopup; trips++)
        {
            game.Send(0, "rockpile");
            game.Skip(TimeSpan.FromMinutes(2));
            game.Collect("rockpile");
        }
        Assert.IsType<StoryTaskCompletedNotificationData>(game.UntilPopup());
        Assert.Equal(["x2"], game.UntilShown<StoryTaskCompletedNotification>().Rewards.AllBelow<RewardViewModel>().Select(tile => tile.AmountLabel!.Text));
        // The second tap of the pair must not pay again: the stock grows by the x2 of the tile,
        // not by 4.
        game.DoubleTap("=OK");
        Assert.Equal((crystals + 2, 2, 2), (game.Stock(Crystals), Flown(), Rows(game).Count));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_tap_that_comes_a_moment_after_a_card_has_rolled_up_still_reaches_its_arrow_and_not_the_park()
    {
        using var game = PlayedGame.Start();
        var looks = game.Listen<FocusMessage>();
        var card = Rows(game)[0];
        game.Wait(1);
        var arrow = game.World.System<Interface>().ToScreen(card.Link!.Rect!.WorldArea.Center);
        // True while the topmost thing hit at that place belongs to this card, so a tap there
        // would not get through to the park.
        bool IsKept() => game.World.System<Interface>().HitsAt(arrow) is [{ Object: var top }, ..] && top.GetAbove<ActiveStoryTaskViewModel>() == card;
        game.Until("the card rolls up", () => !card.IsOpen);
        // 0.3 seconds after rolling up the place is still held and the tap moves the view once; a
        // second later it is let go.
        game.Wait(0.3f);
        game.Tap(arrow);
        Assert.Single(looks);
        game.Wait(1);
        Assert.False(IsKept());

        // Who has chosen a villager wants the place behind it, at once.
        game.Tap(card.Icon.Object);
        game.Wait(4);
        Assert.True(IsKept());
        // Choosing a villager both rolls the card up and frees the place within a tenth of a
        // second, without the delay seen above.
        game.Villagers[0].Selected = true;
        game.Wait(0.1f);
        Assert.Equal((false, false), (card.IsOpen, IsKept()));
        game.Tap(card.Icon.Object);
        game.Until("the card rolls up", () => !card.IsOpen);
        Assert.True(IsKept());
        // Here the card has rolled up by itself and the place is still held, so the choice has to
        // end the holding alone.
        game.Villagers[1].Selected = true;
        game.Wait(0.1f);
        Assert.False(IsKept());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_quest_that_is_finished_just_before_a_kill_is_paid_once(bool isSent)
    {
        // 18 of 20 berries are counted already, so one series of 2 finishes the quest and pays 5,
        // which makes 7.
        using var game = PlayedGame.Start(park => park.Goods(Berries, 0).Count(Berries + "_collected", 18));
        game.Gather("berrybush");
        Assert.Equal(2 + 5, game.Stock(Berries));
        // Sent at once, the finished quest may reach the server before the kill; otherwise it may
        // be lost with the game.
        if (isSent)
            game.Get<IBatchManager>().LazyBatch.Execute();
        game.Step(isSent ? 1 : 0);
        game.Kill();
        game.ComeBack();
        // Still active means that the series was lost, stock and all, so it is gathered again.
        // Either way the sum must be 7: less would be a lost reward, 12 one paid twice.
        if (game.Get<IStoryTaskManager>().IsStoryTaskActive("q_01_hunger_1"))
            game.Gather("berrybush");
        game.ComeBack();
        Assert.Equal((2 + 5, true), (game.Stock(Berries), game.Get<IStoryTaskManager>().IsStoryTaskActive("q_01_hunger_2")));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_level_that_was_earned_while_away_comes_once_with_all_its_popups()
    {
        using var game = PlayedGame.Start(new PlaySettings { HasGifts = true, Park = park => park.Done("c_01_hunger").Done("c_01_edge").Quest("q_01_roof_3").Count("building_grass_hut_built") });
        List<Type> popups = [];
        // Popups follow one another with a gap, so each round waits a second before it asks for
        // the next; the loop ends when none has come by then.
        for (game.Wait(2); game.HasPopup; game.Wait(1))
        {
            popups.Add(game.Popup!.GetType());
            // The answer to the epoch popup asks for the story window, which must not open until
            // the last popup is gone.
            Assert.Null(game.World.Scenes.Find<StoryTaskWindow>());
            game.Tap(game.Popup is NewEpochUnlockedNotifcationData ? "=Show me" : "=OK");
        }
        Assert.Equal(
            [typeof(DailyGiftsNotificationData), typeof(NewEpochUnlockedNotifcationData), typeof(StoryTaskCompletedNotificationData), typeof(NewEmployeeNotifcationData)], popups);
        Assert.Contains(game.Controls("StoryTaskWindow/=Green fingers"), title => game.CanSee(title));
        game.Back();
        Assert.Equal((2, 4, 3), (game.Get<IUserManager>().User.EvoLevel, game.Villagers.Length, game.Stock("product_seed_peas")));
        Assert.Single(game.Controls("PendingRewardButton"));
        game.AssertBothSidesAgree();

        game.ComeBack();
        Assert.Equal((2, 4, 3, false), (game.Get<IUserManager>().User.EvoLevel, game.Villagers.Length, game.Stock("product_seed_peas"), game.HasPopup));
        Assert.Contains(Rows(game), row => row.StoryTask!.StoryTaskId == "q_02_agri_1");
        game.AssertBothSidesAgree();
    }

    /// <summary>
    /// A case names the quest, what is put into the park first, what the arrow moves the view to,
    /// and the window and label it opens; null stands for none. With no workbench about,
    /// q_01_edge_1 opens the ConstructionWindow at the Tool bench; with a construction_workbench
    /// standing, the view moves there and no window opens.
    /// </summary>
    [Theory]
    [InlineData("q_01_edge_1", null, null, "ConstructionWindow", "Tool bench")]
    [InlineData("q_01_edge_1", "construction_workbench", "construction_workbench", null, null)]
    [InlineData("q_01_edge_2", "building_workbench", "building_workbench", "ProductionWindow", "1x Hand axe")]
    [InlineData("q_02_store_1", null, "building_cult_place", "ResearchWindow", "Keeping things")]
    [InlineData("q_02_timber_2", null, null, "ConstructionWindow", "Tool bench")]
    [InlineData("q_04_hill_2", null, "building_watch_tower", null, null)]
    [InlineData("q_05_tannery_3", "building_grass_hut", "building_grass_hut", "UpgradeWindow", "Leather hut")]
    [InlineData("q_06_dodo_3", "dodo", "dodo", null, null)]
    public void The_arrow_of_a_quest_leads_to_where_it_is_done(string quest, string? standing, string? seen, string? window, string? text)
    {
        using var game = PlayedGame.Start(park => (standing is null ? park : park.Put(standing)).Quest(quest));
        game.ClosePopups();
        var looks = game.Listen<FocusMessage>();
        game.Tap(Rows(game).Single(row => row.StoryTask!.StoryTaskId == quest).Link!);
        Assert.True(seen is null ? looks.Count == 0 : game.Things(seen).Any(thing => thing.Spatial.OccupiedCells.Contains(looks.Single().Cell)));
        game.Wait(1);
        Assert.Equal(window, game.World.Scenes.Find<Navigator>()!.GetActiveWindow()?.GetType().Name);
        // A label in a swipe list has to be on the page turned to. Labels outside one are let
        // through first, as CanSee needs a list above them.
        Assert.True(text is null || game.Controls($"{window}/={text}").Any(label => label.GetAbove<SwipeListConfig>() is null || game.CanSee(label)));
    }

    [Fact]
    public void The_arrow_of_the_hunt_leads_to_the_hill_although_a_rabbit_has_strayed_into_the_village()
    {
        using var game = PlayedGame.Start(park => park.Land("Level02").Quest("q_04_hunt_3"));
        game.ClosePopups();
        // The stray stands at X 92, so a view that went to it would miss the range from 112 to
        // 131.
        game.Things("rabbit")[0].Spatial.MoveTo(Cell.GetCell(92, 104, 0));
        var looks = game.Listen<FocusMessage>();
        game.Tap(Rows(game).Single(row => row.StoryTask!.StoryTaskId == "q_04_hunt_3").Link!);
        Assert.InRange(looks.Single().Cell.X, 112, 131);
    }

    [Fact]
    public void A_quest_for_a_crop_has_no_arrow_that_would_lead_nowhere()
    {
        using var game = PlayedGame.Start(park => park.Quest("q_02_agri_2"));
        // Comparing the whole list also proves that the rows of other quests keep their arrows.
        Assert.Equal(["q_02_agri_2"], Rows(game).Where(row => !row.Link!.ActiveSelf).Select(row => row.StoryTask!.StoryTaskId));
    }

    [Fact]
    public void The_level_popup_stands_the_first_and_the_last_epoch()
    {
        foreach (var level in (int[])[1, 31])
        {
            using var game = PlayedGame.Start(park => park.Level(level));
            game.ClosePopups();
            // The popup is asked for by message, so no level has to be earned; at 31 the title is
            // empty, and at both ends no rewards are listed.
            game.Get<IMessageBus>().Publish(new ShowPopupMessage(this, typeof(NewEpochUnlockedNotification), [], new NewEpochUnlockedNotifcationData(game.Get<IStoryTaskManager>())));
            var popup = game.UntilShown<NewEpochUnlockedNotification>();
            Assert.Equal((level == 1 ? "First fire" : "", 0), (popup.Title!.Text, popup.StoryTaskRewards.Children.Count));
        }
    }

    [Fact]
    public void After_the_last_quest_come_the_last_words_and_stay_in_the_story()
    {
        using var game = PlayedGame.Start(park => park.Done("c_30_food").Done("c_30_album").Quest("q_30_dance_3").Count("babies_born"));
        var last = "";
        for (game.Wait(2); game.HasPopup; game.Wait(1))
        {
            // Set anew for each popup and empty for those of another kind, so after the loop it
            // holds the words of the very last one.
            last = game.World.Scenes.Find<StoryTaskCompletedNotification>()?.DoneText.Text ?? "";
            game.Tap(last.StartsWith("Look around", StringComparison.Ordinal) ? "=Show me" : "=OK");
        }
        Assert.StartsWith("Look around. Three villagers and a fire, remember?", last, StringComparison.Ordinal);
        Assert.Contains(game.Controls("StoryTaskWindow/=" + last), words => game.CanSee(words));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_quest_that_begins_before_its_epoch_has_no_row_yet()
    {
        using var game = PlayedGame.Start(park => StoryTask.Activate(park.Level(3).Player, "q_04_cradle_1"));
        Assert.True(game.Get<IStoryTaskManager>().IsStoryTaskActive("q_04_cradle_1"));
        Assert.DoesNotContain(Rows(game), row => row.StoryTask!.StoryTaskId == "q_04_cradle_1");
    }

    [Fact]
    public void The_window_opens_at_the_epoch_under_way_and_leads_into_its_chapters_and_back()
    {
        using var game = PlayedGame.Start(park => park.Level(5));
        game.ClosePopups();
        game.OpenStory();
        game.Tap(game.Controls("CampaignButton/=" + Loca.Get("story_task_c_05_giant_name")).Single().Parent!);
        var page = game.World.Scenes.FindAll<CampaignViewModel>().Single(view => view.MainTask?.StoryTaskId == "c_05_giant");
        game.Until("the chapter is seen", () => game.CanSee(page.Title.Object), 2);
        List<StoryTaskViewModel> Shown() => page.QuestContent.AllBelow<StoryTaskViewModel>();
        var (all, group) = (Shown().Count, Shown().Single(row => row.StoryTask!.Tasks != null));
        game.Tap(group.ShowSubTasksButtonExpanded);
        // Folding takes away just the sub-tasks and leaves the group's own row.
        Assert.Equal(all - group.StoryTask!.Tasks!.Count, Shown().Count);
        game.Wait(0.5f);
        game.Tap(group.ShowSubTasksButton);
        game.Tap(Shown()[^1].Selection);
        Assert.Equal((all, Shown()[^1]), (Shown().Count, Shown().Single(row => row.Selection.IsOn)));

        // The back key leaves it at the chapter, the cross leads back step by step.
        game.Back();
        game.OpenStory();
        game.Until("the chapter is seen again", () => game.Controls("CampaignPage/=" + Loca.Get("story_task_c_05_giant_name")).Any(title => game.CanSee(title)), 2);
        // From a chapter the cross goes back to the epoch, where the pager can be used; the same
        // cross further down closes the window.
        game.Tap("StoryTaskWindow/close");
        game.Tap("EpochPager/next");
        game.Wait(1);
        var locked = game.World.Scenes.FindAll<EpochViewModel>().Single(view => game.CanSee(view.Title.Object));
        Assert.Equal(("e_06_beaks", 2, 2), (locked.StoryTask!.StoryTaskId, locked.StroyTaskUnlockables.Children.Count, locked.StoryTaskRewards.Children.Count));
        game.Tap(locked.StoryTaskRewards.Children[0].Get<RewardViewModel>()!.ToolTip!);
        game.UntilShown<Tutorial.ToolTip>();
        game.Tap("StoryTaskWindow/close");
        game.Until("the window is closed", () => game.World.Scenes.Find<StoryTaskWindow>() is null, 2);

        // It was left at the next epoch, and opens at the one under way all the same.
        game.OpenStory();
        game.Wait(1);
        Assert.Contains(game.Controls("StoryTaskWindow/=" + Loca.Get("story_task_e_05_soft_name")), title => game.CanSee(title));
    }

    [Fact]
    public void Each_day_brings_the_next_gift_once_also_to_one_who_plays_through_midnight()
    {
        using var game = PlayedGame.Start(new PlaySettings { HasGifts = true, Park = park => park.NoQuests().Goods("product_wood", 0) });
        // Takes the gift on offer and returns its id. All 14 days have to show an icon that can be
        // tapped, and Single holds that just one is white, which marks today's.
        string Take()
        {
            game.UntilPopup();
            var days = game.World.Scenes.FindAll<DailyGiftViewModel>();
            Assert.Equal(Enumerable.Range(1, 14), days.Where(day => day.Icon.Sprite != null && game.CanTap(day)).Select(day => day.Gift!.Day).Order());
            var id = days.Single(day => day.Icon.Color == Color.White).Gift!.Id;
            game.ClosePopups();
            game.AssertBothSidesAgree();
            return id;
        }
        Assert.Equal("gift_berries", Take());
        game.ComeBack(TimeSpan.FromHours(1));
        Assert.IsNotType<DailyGiftsNotificationData>(game.Popup);
        // Lands three minutes before midnight, two dates on: from 10:00 that is 2 days, 13 hours
        // and 57 minutes. The day between brings nothing and the second gift is still next; the 5
        // minutes skipped below cross midnight to the third.
        game.ComeBack(game.Now.Date.AddDays(3).AddMinutes(-3) - game.Now);
        Assert.Equal(("gift_sticks", 20), (Take(), game.Stock("product_wood")));
        game.Skip(TimeSpan.FromMinutes(5));
        Assert.Equal("gift_spark", Take());
    }

    [Fact]
    public void A_gift_is_shown_once_also_to_one_who_first_closed_the_game_before_the_start_button()
    {
        using var game = new PlayedGame(new PlaySettings { HasGifts = true, Park = park => park.NoQuests().Food(0) });
        game.Until("the game can be started", () => game.World.Scenes.Find<LoadingScreen>() is { SkipButton.Object.ActiveInHierarchy: true });
        // Saved with the loading screen still up, so the gift must not be noted as shown before
        // anyone could see it.
        game.Save();
        game.ComeBack();
        Assert.IsType<DailyGiftsNotificationData>(game.UntilPopup());
        game.ClosePopups();
        game.AssertBothSidesAgree();
        game.ComeBack();
        game.Wait(2);
        Assert.False(game.HasPopup);
    }

    [Fact]
    public void The_arrow_of_a_quest_takes_no_workshop_that_is_only_being_placed_for_a_built_one()
    {
        using var game = PlayedGame.Start(park => park.Quest("q_06_weaver_1"));
        game.ClosePopups();
        // The workshop now hangs in placement and is not built, so the arrow has to open the
        // ConstructionWindow and end the placement.
        ConstructionPlanPlacementInputmode.Begin(game.Get<IConstructionManager>().GetPlan("construction_weaver")!, false);
        game.Wait(1);
        Rows(game).Find(row => row.StoryTask?.StoryTaskId == "q_06_weaver_2")!.OpenLink();
        game.Wait(1);
        Assert.NotNull(game.World.Scenes.Find<ConstructionWindow>());
        Assert.True(game.Get<IInputManager>().IsDefaultInputMode());
    }

    /// <summary>
    /// Waits until the list is on screen and gathers its cards again, so an index can mean another
    /// card once a quest has ended.
    /// </summary>
    private static List<ActiveStoryTaskViewModel> Rows(PlayedGame game) => game.UntilShown<ActiveStoryTasksInfo>().Object.AllBelow<ActiveStoryTaskViewModel>();
}

internal static class StoryPages
{
    /// <summary>
    /// The half second lets the window come up; without it a tap or a look at a page could come too
    /// early.
    /// </summary>
    public static void OpenStory(this PlayedGame game)
    {
        game.Tap("tasks");
        game.Wait(0.5f);
    }

    /// <summary>Whether it is on the page that the story window has turned to.</summary>
    public static bool CanSee(this PlayedGame game, SceneObject part) =>
        part.ActiveInHierarchy && part.GetAbove<SwipeListConfig>()!.Object.Rect!.ContainsScreen(game.World.System<Interface>().ToScreen(part.Rect!.WorldArea.Center));
}

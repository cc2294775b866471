/*
 * Plays a timed festival challenge and its ground through a running game: start, stages, prize,
 * deadline, and what becomes of the ground afterwards. A test prepares a park, drives the game by
 * taps and clock skips, and checks both the windows and the data behind them. AssertBothSidesAgree
 * then compares the game with its server, so a test that changes one side by hand must change the
 * other too. Most scenarios begin with Prepare, which sets how long the festival still lasts, and
 * go on with Improve or StartStage, which need the ground's panel to be open. TakePresent checks
 * the gifts that the ground gives later.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Buildings;
using Tuppets.Challenges;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.Workshops;

namespace Tuppets.Tests.Play;

public sealed class FestivalTests
{
    private const string Festival = "challenge_festival_ground", Ground = "building_festival_ground", Crystals = ProductManager.PRODUCT_CURRENCY_PREMIUM;

    [Fact]
    public void A_quest_starts_it_and_it_runs_on_over_a_restart()
    {
        using var game = PlayedGame.Start(park => park.Quest("q_10_feast_2"));
        Assert.Null(Challenge(game));
        // The quest's count is raised by the same 8 in the game and on the server, as no roast is
        // really produced here. With only one of the two lines the final comparison would fail.
        game.Get<IStatistics>().IncrementStat("product_roast_produced", 8);
        game.Server.Change(game.PlayerId, player => player.Count("product_roast_produced", 8));
        game.UntilShown<StoryTaskCompletedNotification>();
        game.Answer("OK");
        Assert.Equal(4, game.UntilShown<TimeChallengeNotification>().Stages.Children.Count);
        game.ClosePopups();
        Assert.True(game.Get<ITimeChallengeManager>().IsChallengeActive(Festival));
        game.AssertBothSidesAgree();

        game.ComeBack(TimeSpan.FromDays(3));
        game.ClosePopups();
        game.Skip(TimeSpan.FromMinutes(5));
        // After three days away and five minutes of play between ten and eleven days are left, so
        // the time ran on while the game was closed and did not begin anew.
        Assert.StartsWith("10d", game.World.Scenes.FindAll<TimeChallengeButton>().Single().TxtRemainingTime.Text);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void The_button_leads_to_the_site_and_the_new_ground_belongs_to_the_festival()
    {
        const string Plan = "construction_festival_ground";
        using var game = PlayedGame.Start(park => park.Level(10).NoQuests().Food(50).Challenge(Festival).Unlock(Plan).SuppliedSite(Plan));
        game.Tap("TimeChallengeButton");
        game.Answer("Show me");
        game.UntilShown<ConstructionIngameInfo>();
        var site = game.Site(Plan);
        game.SendBuilder(0, site);
        game.FinishSite(site);
        // Building the ground is itself the first stage, so finishing the site brings the stage
        // message without any upgrade.
        Assert.Equal("Stage 1", game.UntilShown<TimeChallengeStageNotification>().Title.Text);
        game.Answer("OK");
        game.Tap(Ground);
        // While the festival runs, the ground can be improved but neither deleted nor moved to the
        // cave.
        Assert.True(game.UntilShown<EventBuildingIngameInfo>() is { UpgradeButton.Interactable: true, BtnDelete.ActiveSelf: false, BtnMoveCave.ActiveSelf: false });
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void After_the_festival_the_ground_goes_into_the_cave_with_its_present()
    {
        using var game = PlayedGame.Start(park => Prepare(park, TimeSpan.FromMinutes(1)));
        // The festival has one minute left, so two minutes put the ground past its end before the
        // cave button is tried.
        game.Skip(TimeSpan.FromMinutes(2));
        game.ClosePopups();
        game.Tap(Ground);
        game.Tap("BtnMoveCave");
        game.Answer("Yes");
        Assert.Empty(game.Things(Ground));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_stage_that_outlasts_the_festival_keeps_the_ground_out_of_the_cave()
    {
        using var game = PlayedGame.Start(park => Prepare(park, TimeSpan.FromHours(1)));
        game.Tap(Ground);
        // StartStage alone sends no villager, unlike Improve, so the stage is begun but still
        // unfinished when the hour of the festival is over 66 minutes later.
        StartStage(game);
        game.Skip(TimeSpan.FromHours(1.1));
        game.ClosePopups();
        game.Hold(Ground);
        // The cave control is missing altogether, while the remove control is there and answers
        // with a refusal.
        Assert.Empty(game.Controls("PlacementButtons/cave"));
        game.Tap("PlacementButtons/remove");
        Assert.Equal("They are still building.", game.UntilPopup()!.Content);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Other_kinds_are_read_by_their_type_and_count_while_they_run()
    {
        // The order matters: the expected types below follow it, and the first three are the kinds
        // that Counts casts to VOCountingChallenge.
        string[] kinds = ["produce_challenge", "collect_challenge", "cashback_challenge", "evolevel", "timed_gift_challenge"];
        void Prepare(PreparedPark park)
        {
            // Each kind needs its row in the table before the park can be given a running
            // challenge of that id.
            foreach (var kind in kinds)
                ((JArray)park.Player.Call.Tables["time_challenges"]).Add(JObject.FromObject(new { _id = kind, type = kind, duration = 600, evolevel_end = 3, start_date = 1700000000 }));
            Array.ForEach(kinds, kind => park.NoQuests().Challenge(kind));
        }

        // Built by the constructor instead of Start, so that Expect can be called before the game
        // is entered and the challenges are loaded.
        using var game = new PlayedGame(new PlaySettings { Park = Prepare });
        // These made-up challenges have no texts.
        game.Expect("timechallenge_");
        game.Enter();
        var (challenges, bus) = (game.Get<ITimeChallengeManager>(), game.Get<IMessageBus>());
        Assert.Equal(
            [typeof(ProduceChallenge), typeof(CollectChallenge), typeof(CashBackChallenge), typeof(EpochChallenge), typeof(BaseTimeChallenge)],
            kinds.Select(kind => challenges.GetChallenge(kind)!.GetType()));
        // An evolevel_end of 3 gives two stages, not three.
        Assert.Equal(2, challenges.GetChallenge("evolevel")!.Stages.Count());
        int[] Counts() => [.. kinds[..3].Select(kind => ((VOCountingChallenge)challenges.GetChallenge(kind)!.Data).Progress.Values.Sum())];
        // Sends one message for each counting kind, with amounts that differ (3, 4 and 5), so that
        // a count landing in the wrong challenge would show.
        void Play()
        {
            bus.Publish(new ProductionFinishedMessage(this, [new() { ProductId = "product_plank", Amount = 3 }]));
            bus.Publish(new MaterialSupplierHarvestedMessage(this, [new() { ProductId = "product_wood", Amount = 4 }]));
            bus.Publish(new PremiumSpentMessage(this, 5));
        }

        Play();
        Assert.Equal([3, 4, 5], Counts());
        // Eleven minutes outlast the duration of 600 seconds. If ended challenges still counted,
        // the second round would make 6, 8 and 10.
        game.Skip(TimeSpan.FromMinutes(11));
        Play();
        Assert.Equal([3, 4, 5], Counts());
    }

    [Fact]
    public void The_last_stage_in_time_wins_a_prize_that_waits_over_a_restart_and_is_paid_once()
    {
        using var game = PlayedGame.Start(park => Prepare(park, TimeSpan.FromDays(1)));
        game.Tap("TimeChallengeButton");
        // This answer leads to the ground and its panel, which Improve needs; other tests tap the
        // ground instead.
        game.Answer("Show me");
        Improve(game);
        game.Skip(TimeSpan.FromHours(3));
        game.ClosePopups();
        game.TapPinOver(Ground, "icon_finish_upgrade");
        Assert.Equal("Fire jump", game.UntilShown<TimeChallengeStageNotification>().StageName.Text);
        game.Answer("OK");
        game.UntilShown<TimeChallengeNotification>();
        // Goes back without collecting, so the prize is still open when the game restarts.
        game.Back();
        game.AssertBothSidesAgree();

        game.ComeBack(TimeSpan.FromHours(1));
        game.ClosePopups();
        game.Tap(Ground);
        Assert.False(game.UntilShown<EventBuildingIngameInfo>().UpgradeButton.Interactable);
        // The last stage is done, yet the ground cannot be removed while the prize is uncollected
        // and the day is not over.
        Assert.Equal(RemovableResult.EventRunning, Building(game).Removable());
        game.Tap("TimeChallengeButton");
        game.UntilPopup();
        // The double tap tries to collect twice. Prepare starts with 0 crystals, so exactly 10
        // show that the prize was paid once.
        game.DoubleTap("=Collect");
        game.Wait(1);
        Assert.Equal((10, 3, null), (game.Stock(Crystals), game.Stock("product_honey"), game.World.Scenes.Find<TimeChallengeButton>()));
        game.AssertBothSidesAgree();

        game.ComeBack(TimeSpan.FromDays(1));
        game.ClosePopups();
        Assert.Equal((TimeChallengeState.Collected, null), (Challenge(game)!.Data.State, game.World.Scenes.Find<TimeChallengeButton>()));
        // The next present may have either of two amounts, so both are accepted.
        Assert.Contains(Building(game).Data.EventBuildingSlot!.next_rewards!.Single().Number("amount"), new[] { 2, 4 });
        TakePresent(game);
        // A taken present sets the next one 20 hours ahead, which is 72000 seconds; the range
        // leaves about ten seconds for the time the test itself uses.
        Assert.InRange(Building(game).Data.EventBuildingSlot!.next_charge_time!.GetRemainingSeconds(), 71990, 72001);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_stage_that_comes_too_late_wins_nothing_but_the_ground_gives_presents()
    {
        using var game = PlayedGame.Start(park => Prepare(park, TimeSpan.FromHours(1)));
        game.Tap(Ground);
        Improve(game);
        game.Skip(TimeSpan.FromHours(1.1));
        Assert.False(game.UntilShown<TimeChallengeNotification>().TimeArea.ActiveSelf);
        game.Answer("OK");
        Assert.Equal("Over", game.UntilShown<TimeChallengeButton>().TxtRemainingTime.Text);

        // Gathers popups from here on. The late stage still lifts the ground to stage 3, but the
        // challenge ends as Failed and must not announce a win.
        var told = game.Listen<ShowPopupMessage>();
        game.ComeBack(TimeSpan.FromHours(2));
        game.ClosePopups();
        game.TapPinOver(Ground, "icon_finish_upgrade");
        game.Skip(TimeSpan.FromMinutes(2));
        Assert.Equal((3, TimeChallengeState.Failed, null), (Building(game).UpgradeStage, Challenge(game)!.Data.State, game.World.Scenes.Find<TimeChallengeButton>()));
        Assert.DoesNotContain(told, popup => popup.Sender is BaseTimeChallenge);
        game.AssertBothSidesAgree();

        game.Skip(TimeSpan.FromHours(12));
        game.ClosePopups();
        TakePresent(game);
        game.Wait(1);
        game.Tap(Ground);
        // With the challenge failed the ground may be deleted, which its panel does not offer
        // during the festival.
        game.Tap("BtnDelete");
        game.Answer("Yes");
        Assert.Empty(game.Things(Ground));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void The_ground_notices_the_end_when_its_panel_is_opened()
    {
        // The present is already due at the start, so only the running festival holds it back. The
        // end alone does not make the ground sparkle: that happens once its panel is opened.
        using var game = PlayedGame.Start(park => Prepare(park, TimeSpan.FromMinutes(2)).Last["event_building_data"]!["next_charge_time"] = park.Player.Call.Now);
        game.Skip(TimeSpan.FromMinutes(3));
        game.ClosePopups();
        Assert.False(Sparkles(game));
        game.Tap(Ground);
        Assert.True(game.UntilShown<EventBuildingIngameInfo>() is { TimeInfo.ActiveSelf: true, UpgradeButton.Object.ActiveSelf: false, CurrentStageText.Text: "Stage 3" });
        game.Until("it sparkles", () => Sparkles(game), 4);
    }

    [Fact]
    public void A_retired_challenge_leaves_a_building_that_gives_presents()
    {
        using var game = PlayedGame.Start(park => Prepare(park, TimeSpan.FromDays(1)));
        // Called before the return, because the row of the challenge is removed while the player
        // is away and the saved challenge then finds no template.
        game.Expect("No template found for eventId");
        game.ComeBack(TimeSpan.FromHours(15), park => park.Player.Call.Tables["time_challenges"].First!.Remove());
        game.ClosePopups();
        Assert.Null(game.World.Scenes.Find<TimeChallengeButton>());
        TakePresent(game);
    }

    /// <summary>
    /// The ground stands at stage 2 with goods in stock, so one more improvement reaches stage 3,
    /// the last. Building comes last in the chain because a caller edits the ground's record
    /// through Last.
    /// </summary>
    private static PreparedPark Prepare(PreparedPark park, TimeSpan left) => park.Level(10).NoQuests().Crystals(0).Food(50).Challenge(Festival, left)
        .Goods("product_hardwood", 12).Goods("product_bone", 12).Goods("product_plank", 8).Building(Ground, stage: 2);

    private static BaseTimeChallenge? Challenge(PlayedGame game) => game.Get<ITimeChallengeManager>().GetChallenge(Festival);

    private static BuildingDataProvider Building(PlayedGame game) => game.Thing(Ground).GetModule<BuildingDataProvider>()!;

    private static bool Sparkles(PlayedGame game) => game.World.Scenes.FindObject("SparkleEffect") is { ActiveInHierarchy: true };

    /// <summary>
    /// Starts the stage and sends the first villager to it. Time must still be skipped before the
    /// finish pin can be tapped.
    /// </summary>
    private static void Improve(PlayedGame game)
    {
        StartStage(game);
        game.Staff(Ground, 0);
    }

    private static void StartStage(PlayedGame game)
    {
        game.Tap("EventBuildingIngameInfo/UpgradeButton");
        game.Wait(1);
        // Single throws unless exactly one card may be upgraded, so this also checks that only the
        // next stage is on offer.
        game.Tap(game.UntilShown<UpgradeView>().Object.AllBelow<UpgradeViewModel>().Single(card => card.UpgradeInfo?.MayUpgrade == true).UpgradeButton!);
        game.Tap("UpgradeIngameInfo/StartButton");
    }

    private static void TakePresent(PlayedGame game)
    {
        // Listening begins before the tap, so the count covers it. One message and no more
        // sparkling mean that the present was given once.
        var collected = game.Listen<DecoRewardCollectedMessage>();
        game.Until("it sparkles", () => Sparkles(game), 5);
        game.Tap(Ground);
        Assert.Equal((1, false), (collected.Count, Sparkles(game)));
    }
}

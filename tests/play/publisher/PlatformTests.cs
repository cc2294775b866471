/*
 * Gives the game a recording phone in place of a device's films, tracker and reminders, and checks
 * what the game asks of it. ComeBack reopens the game, puts the phone into the new world and only
 * then enters, because the world that PlayedGame starts with has none. The phone and its lists
 * outlast a reload, so the counts are totals for the test.
 */
using System.IO;
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Server;
using Tuppets.Ui;
using static Tuppets.Tests.Play.Workshopping;

namespace Tuppets.Tests.Play;

/// <summary>Films, tracking and reminders, on a device that has them.</summary>
public sealed class PlatformTests : IDisposable
{
    private const string Button = "AdVideoActionButton", Shards = "product_premium_shard";

    private readonly Phone _phone = new();
    private readonly string _tables = Directory.CreateTempSubdirectory("tables").FullName;

    public void Dispose() => Directory.Delete(_tables, true);

    [Fact]
    public void Films_need_consent_once_pay_when_watched_and_run_out_for_the_day()
    {
        using var game = PlayedGame.Start(new PlaySettings { Park = park => park.Level(2).NoQuests(), Server = WithFilms });
        // No phone is plugged in yet, so there is nothing to show films and no button.
        Assert.Empty(game.Controls(Button));
        ComeBack(game);
        game.Tap(Button);
        game.Answer("No");
        Assert.Empty(_phone.Films);
        game.Tap(Button);
        game.Answer("Yes");
        // False means the film was broken off, which pays nothing. The consent given holds, so the
        // double tap goes straight to a film, and to one alone: 2 in all.
        _phone.Films[^1](false);
        game.DoubleTap(Button);
        Assert.Equal((2, 0, false), (_phone.Films.Count, game.Stock(Shards), game.HasPopup));
        _phone.Films[^1](true);
        // The same end reported twice has to pay the 3 shards once.
        _phone.Films[^1](true);
        Assert.Equal(3, game.Stock(Shards));
        game.AssertBothSidesAgree();

        game.EndSession();
        game.Reenter();
        Assert.Equal("1/2", game.UntilShown<AdVideoActionButton>().TxtCounter.Text);
        game.Tap(Button);
        _phone.Films[^1](true);
        game.Wait(1);
        Assert.Empty(game.Controls(Button));
        game.AssertBothSidesAgree();
        game.Expect("watchVideoAd", "no film is on offer");
        // With the button gone the command is run by hand; the server must refuse it and stay at 6
        // shards, two films at 3 each.
        new Publisher.WatchVideoAdCommand().Execute();
        game.Until("the server refuses a third", () => game.Faults.Count > 0, 5);
        Assert.Equal(6, game.Ask(player => player.Stock.Count(Shards)));
        ComeBack(game);
        Assert.Empty(game.Controls(Button));
        ComeBack(game, TimeSpan.FromDays(1));
        Assert.Equal("0/2", game.UntilShown<AdVideoActionButton>().TxtCounter.Text);
    }

    [Fact]
    public void The_tracker_hears_of_each_thing_once_also_after_a_reload()
    {
        using var game = new PlayedGame(new PlaySettings { HasPracticeStore = true, Park = park => park.NoQuests() });
        ComeBack(game);
        game.EndSession();
        game.Reenter();
        game.LookAway(TimeSpan.FromSeconds(5));
        game.ReadPopups();
        game.ChoosePackage(1);
        game.Tap("=Confirm");
        game.ReadPopups();
        game.Get<IMessageBus>().Publish(new NewEpochReachedMessage(this, null!, 2));
        var start = "start " + game.Get<IUserManager>().User.PaymentId;
        // One start for each entry into the game. The purchase line is cut to its first word, as
        // its values are of no matter here.
        Assert.Equal([start, start, "paused True", "paused False", "purchase", "level_up 2"], _phone.Tracked.Select(line => line.StartsWith("purchase", StringComparison.Ordinal) ? "purchase" : line));
    }

    [Fact]
    public void A_running_idea_is_announced_while_the_player_is_away_and_wants_it()
    {
        using var game = new PlayedGame(new PlaySettings { Park = park => park.Level(2).NoQuests().Food(50).Goods("product_wood", 7).Goods("product_stone", 6) });
        ComeBack(game);
        game.Tap("research");
        game.Tap("research_storing/StartButton");
        game.Wait(1);
        game.Staff(Circle, 0);
        var (settings, left) = (game.Get<ISettingsManager>().Settings, game.ResearchSlot().CompletionTime!.GetRemainingSeconds());
        // The list must hold one reminder after both rounds: the first adds it, the second, with
        // notifications off, adds none. On return whatever was set is cancelled.
        foreach (var isWanted in new[] { true, false })
        {
            settings.NotificationsEnabled = isWanted;
            game.LookAway(TimeSpan.FromSeconds(5));
            Assert.Equal(left, Assert.Single(_phone.Reminders).TotalSeconds, 2.0);
            Assert.False(_phone.HasReminders);
        }
    }

    /// <summary>
    /// Without a time away the game is just reopened; with one, the time passes first and the
    /// reopening follows.
    /// </summary>
    private void ComeBack(PlayedGame game, TimeSpan away = default)
    {
        if (away > TimeSpan.Zero)
            game.ComeBack(away);
        game.Open();
        var platform = game.World.System<PlatformServices>();
        (platform.Ads, platform.Tracker, platform.Notifications) = (_phone, _phone, _phone);
        game.Enter();
        game.ReadPopups();
    }

    /// <summary>
    /// Works on a copy of the tables, so the constants for films reach this server alone: 2 a day,
    /// from level 2, for 3 shards. File.Copy does not overwrite, so a second run in one test would
    /// throw.
    /// </summary>
    private ServerSettings WithFilms(ServerSettings settings)
    {
        foreach (var table in Directory.GetFiles(settings.TablesFolder))
            File.Copy(table, Path.Combine(_tables, Path.GetFileName(table)));
        var file = Path.Combine(_tables, "constants.json");
        var constants = JObject.Parse(File.ReadAllText(file));
        constants.Merge(JObject.Parse("{videoads_daily:2,videoads_min_evolevel:2,videoads_premium_shards:3}"));
        File.WriteAllText(file, constants.ToString());
        return settings with { TablesFolder = _tables };
    }

    private sealed class Phone : IAdProvider, ITracker, IDeviceNotifications
    {
        public List<Action<bool>> Films { get; } = [];

        public List<string> Tracked { get; } = [];

        /// <summary>
        /// Delays are kept for good, while HasReminders tells whether any is still set after
        /// CancelAll.
        /// </summary>
        public List<TimeSpan> Reminders { get; } = [];

        public bool HasReminders { get; private set; }

        public void ShowVideo(Action<bool> onEnded) => Films.Add(onEnded);

        public void Start(string appToken, string userId) => Tracked.Add("start " + userId);

        public void Send(string name, IReadOnlyDictionary<string, string> parameters) => Tracked.Add($"{name} {string.Join(' ', parameters.Values)}");

        public void SetPaused(bool paused) => Tracked.Add("paused " + paused);

        public void Schedule(TimeSpan delay, string title, string text)
        {
            Reminders.Add(delay);
            HasReminders = true;
        }

        public void CancelAll() => HasReminders = false;
    }
}

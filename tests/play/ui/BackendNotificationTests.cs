/*
 * Follows notifications from the server's store to the player's eyes and back to their
 * confirmation. One test writes them into the player's record during play and reads the popups
 * that come of them; the other serves news from a sample file and catches it in Feed, which takes
 * the place of the publisher's news module. Both end by asking the server what still waits,
 * because a notification counts as seen only after a save has carried that there.
 */
using System.IO;
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Publisher;
using Tuppets.Server.Notifications;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

public sealed class BackendNotificationTests
{
    [Fact]
    public void Each_notification_is_shown_once_the_most_important_first_and_is_gone_once_it_was_seen()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.EndSession();
        game.Reenter();
        var manager = game.Get<IBackendNotificationManager>();
        // Type 7 gets a handler that turns the notification into popup data, and its params must
        // hold a priority. Type 8 gets none, which is why "unknown" below is never shown.
        manager.AddNotificationHandler(7, notification => new NotificationConfig(typeof(StandardBackendNotification), [], new BackendNotificationData
        {
            Id = notification.Id,
            Title = notification.Param("title"),
            Priority = (PopupPriority)(int)notification.Params!["priority"]!,
        }));
        game.Server.Change(game.PlayerId, player =>
        {
            Notification.Add(player, "low", 7, JObject.Parse("{title:'Low',priority:12}"));
            Notification.Add(player, "high", 7, JObject.Parse("{title:'High',priority:80}"));
            Notification.Add(player, "advert", 183, JObject.Parse("{title:'Advert',advert_background:'a.png',advert_linktarget:'http://localhost/',advert_bgcolor:'#ffffff'}"));
            Notification.Add(player, "broken advert", 183, JObject.Parse("{title:'Broken'}"));
            Notification.Add(player, "unknown", 8, []);
        });
        game.Skip(TimeSpan.FromMinutes(3));
        // They were added with the low one first, so this order comes from the priority and not
        // from the arrival.
        Assert.Equal(["Advert", "High", "Low"], game.ReadPopups());
        game.Save();
        // The broken advert is gone as well, though no popup showed it; a single line of the
        // server's log tells of it. What has no handler goes on waiting.
        Assert.Equal(["unknown"], game.Ask(Notification.Waiting).Select(notification => (string?)notification["_id"]));
        Assert.Single(game.Lines, line => line.StartsWith("Server:", StringComparison.Ordinal) && line.Contains("Advert has no title"));

        var confirmed = 0;
        // The callback runs when the server has been told, not when the call is made: it is still
        // at 0 here and reaches 1 after the save.
        manager.SetNotificationFetched("unknown", null, () => confirmed++);
        Assert.Equal(0, confirmed);
        game.Save();
        Assert.Equal(1, confirmed);
    }

    [Fact]
    public void News_waits_for_the_player_and_for_all_popups_and_is_read_once()
    {
        var (samples, feed) = (Path.GetTempFileName(), new Feed());
        File.WriteAllText(samples, "{news:[{_id:'n1',type:181,params:{title:'Spring',body:'It thaws.',background:'a.png'}},{_id:'n2',type:182,params:{advert_linktarget:'action:shop'}}]}");
        try
        {
            using var game = new PlayedGame(new PlaySettings { HasGifts = true, Server = server => server with { SampleRowsFile = samples } });
            game.Step(2);
            // The module is exchanged before the game is entered, so that the news finds Feed when
            // it is handed over.
            ModuleManager.UnregisterModule<INewsLetterModule>();
            ModuleManager.RegisterModule<INewsLetterModule>(feed);
            game.Enter();
            game.UntilPopup();
            // The gifts open a popup first, and the news feed must not open over it. Once all
            // popups are read it opens, and only once.
            Assert.Equal(0, feed.Openings);
            game.ReadPopups();
            Assert.Equal(1, feed.Openings);
            var pages = feed.Groups.SelectMany(group => group.NewsEntities).Cast<NewsPage>().ToArray();
            // What a notification lacks must not break its page: a missing title becomes an empty
            // text, and missing links stay null.
            Assert.Equal([("Spring", null), ("", "action:shop")], pages.Select(page => (page.Titles[0], page.Links?[0])));
            Assert.EndsWith("/content/assets/a.png", pages[0].Images[0]);

            game.EndSession();
            game.Reenter();
            // The player closes a group, one page of the game and one page that the game does not
            // know. Only "n1" may be confirmed by that, so "n2" is left waiting.
            feed.Close([feed.Groups[0], pages[0], new NewsPage { Id = "the publisher's own" }]);
            game.Save();
            Assert.Equal(["n2"], game.Ask(Notification.Waiting).Select(notification => (string?)notification["_id"]));
            // Entering again neither opens the feed a second time nor leaves the listener of the
            // ended session behind.
            Assert.Equal((1, 1), (feed.Openings, feed.Listeners));
        }
        finally
        {
            // The module is registered statically and outlives the game, so it must be taken out
            // even when the test fails, or later tests would meet it.
            ModuleManager.UnregisterModule<INewsLetterModule>();
            File.Delete(samples);
        }
    }

    private sealed class Feed : INewsLetterModule
    {
        public event EventHandler? UserClickHandler;

        public List<NewsGroupData> Groups { get; } = [];

        public int Openings { get; private set; }

        /// <summary>
        /// An event without listeners is null, which counts as 0.
        /// </summary>
        public int Listeners => UserClickHandler?.GetInvocationList().Length ?? 0;

        public void AddNews(NewsGroupData group) => Groups.Add(group);

        public void OpenNewsfeed() => Openings++;

        /// <summary>
        /// Plays the player closing the feed; without a listener nothing happens.
        /// </summary>
        public void Close(INewsEntity[] shown) => UserClickHandler?.Invoke(this, new NewsEntityClosedPopUpEventArgs(shown));

        public void OnRegister()
        {
        }

        public void OnGameInitialized()
        {
        }

        public void Dispose()
        {
        }
    }
}

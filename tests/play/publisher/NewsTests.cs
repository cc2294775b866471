/*
 * Follows news and adverts from the server's store of notifications to their popups and back,
 * where a notification stops waiting once it has been shown. Popups come in turn, the advert
 * before the news, so the tests close what stands in front until the wanted one is up. What counts
 * as read is asked of the server, after Save has sent the game's state.
 */
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Friends;
using Tuppets.Publisher;
using Tuppets.Server.Notifications;

namespace Tuppets.Tests.Play;

public sealed class NewsTests
{
    [Fact]
    public void The_advert_comes_first_and_only_pages_that_were_turned_to_are_read()
    {
        using var game = PlayedGame.Start(new PlaySettings { HasPracticeStore = true, HasNews = true, Park = park => park.NoQuests() });
        List<string> opened = [];
        // Links are caught here in a list and no browser opens; the list also shows that the
        // double tap opened the page once.
        game.World.System<Device>().OpenUrlWith = opened.Add;
        while (game.UntilPopup() is not CrossPromotionNotificationData)
            game.Back();
        var advert = game.UntilShown<CrossPromotionNotification>();
        game.Until("its picture is there", () => advert.Image.Picture.Sprite != null);
        Assert.Equal(Color.Parse("#3796c8"), advert.Background.Color);
        game.DoubleTap("CrossPromotionNotification/link");
        Assert.Equal(["https://example.org/"], opened);

        var feed = UntilNews(game);
        game.Until("the first picture is there", () => feed.Image.Picture.Sprite != null);
        Assert.Equal(("Word from the valley", "1/2", false), (feed.Headline.Text, feed.PageNumber.Text, feed.LinkButton.ActiveSelf));
        // Closed on page 1 of 2, so the second piece of news was not seen and has to wait for the
        // next visit.
        game.Back();
        game.Save();
        Assert.Equal(["sample_news_crystals"], Waiting(game));

        game.ComeBack();
        UntilNews(game);
        game.Tap("NewsFeedNotification/link");
        game.UntilShown<Shop.BankWindow>();
        game.Save();
        Assert.Empty(Waiting(game));
        game.ComeBack();
        Assert.DoesNotContain("News", game.ReadPopups());
    }

    [Fact]
    public void News_without_pictures_and_an_advert_without_a_colour_are_shown_all_the_same()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        // One piece names a picture that is not there, the next is empty, and the advert has a
        // colour and a target that mean nothing; none of them may hold up the rest.
        game.Server.Change(game.PlayerId, player =>
        {
            Notification.Add(player, "a", 181, JObject.Parse("{title:'Shop',background:'gone.png',advert_linktarget:'action:shop'}"));
            Notification.Add(player, "b", 182, []);
            Notification.Add(player, "c", 183, JObject.Parse("{title:'Odd',advert_background:'gone.png',advert_linktarget:'nowhere',advert_bgcolor:'mauve'}"));
        });
        game.Skip(TimeSpan.FromMinutes(2));
        game.UntilShown<CrossPromotionNotification>();
        game.Tap("CrossPromotionNotification/link");
        var feed = UntilNews(game);
        game.Tap("NewsFeedNotification/continue");
        game.Tap("NewsFeedNotification/previous");
        Assert.True(feed.Image.Placeholder.ActiveSelf);
        game.Tap("NewsFeedNotification/link");
        game.UntilShown<ShopWindow>();
        game.Wait(1);
        game.Back();
        game.Until("the shop has closed", () => game.Controls("ShopWindow").Length == 0, 2);
        game.Save();
        Assert.Empty(Waiting(game));
    }

    // The sample offers have popups too, and the news wait for all of them.
    private static NewsFeedNotification UntilNews(PlayedGame game)
    {
        while (game.UntilPopup() is not NewsFeedNotificationData)
            game.Back();
        return game.UntilShown<NewsFeedNotification>();
    }

    /// <summary>
    /// Ids in the server's copy, so a Save has to come before it.
    /// </summary>
    private static IEnumerable<string?> Waiting(PlayedGame game) => game.Ask(Notification.Waiting).Select(notification => (string?)notification["_id"]);
}

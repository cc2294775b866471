/*
 * Checks when a player is asked for stars and where the answer leads. AsksAt reports a reached
 * level and looks whether the rating popup follows; links that would open a browser land in a
 * list. The asking ends for good once stars are sent or the switch is turned.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Publisher;

namespace Tuppets.Tests.Play;

public sealed class RatingTests
{
    private const string StorePage = "https://store.example/tuppets";

    [Theory]
    [InlineData(3, "https://help.example/en/app_feedback/7")]
    [InlineData(4, StorePage)]
    public void The_stars_choose_the_page_and_nobody_is_asked_again(int stars, string page)
    {
        using var game = Start(StorePage);
        List<string> opened = [];
        game.World.System<Device>().OpenUrlWith = opened.Add;
        Assert.False(AsksAt(game, 3));
        Assert.True(AsksAt(game, 4));
        var popup = game.UntilShown<RatingNotification>();
        game.Tap("star5");
        game.Back();

        // Leaving without sending counts as no answer: the next level asks again, and the star
        // chosen before is forgotten, so the button is locked.
        Assert.True(AsksAt(game, 5));
        Assert.False(popup.Button.Interactable);
        game.Tap("star5");
        // Fewer stars than before must put out the rest, so just this many are lit.
        game.Tap("star" + stars);
        Assert.Equal(stars, popup.StarSprites.Count(star => star.Get<Picture>()!.Sprite == popup.ActiveImage));
        game.DoubleTap("send");
        Assert.Equal([page], opened);
        game.ComeBack();
        Assert.False(AsksAt(game, 6));
    }

    [Fact]
    public void The_switch_ends_the_asking_and_closing_leaves_the_next_popup_alone()
    {
        using var game = Start(StorePage);
        game.Get<IMessageBus>().Publish(new StoryTaskDoneMessage(this, new VOStoryTask { Id = "c_02_agri" }));
        game.UntilShown<RatingNotification>().SkipCloseAnimation = true;
        // Waits behind the rating popup, so closing that one must not take it along.
        game.Get<IMessageBus>().Publish<Ui.ShowPopupMessage>(new Ui.ShowTextMessage(this, "", "Next", "hint"));
        game.Tap("RatingNotification/switch");
        game.Tap("RatingNotification/close");
        Assert.Equal(["Next"], game.ReadPopups());
        Assert.False(AsksAt(game, 9));
    }

    [Fact]
    public void Without_a_store_page_nobody_is_asked()
    {
        using var game = Start("");
        Assert.False(AsksAt(game, 9));
    }

    private static PlayedGame Start(string storePage) => PlayedGame.Start(new PlaySettings
    {
        Park = park => park.NoQuests(),
        Config = { ["store/page"] = storePage, ["support/site"] = "https://help.example/", ["support/app"] = "7" },
    });

    private static bool AsksAt(PlayedGame game, int level)
    {
        // Popups still waiting are read first, so they cannot hide the one the message brings.
        game.ReadPopups();
        game.Get<IMessageBus>().Publish(new NewEpochReachedMessage(game, null!, level));
        game.Wait(1);
        return game.Popup is RatingNotificationData;
    }
}

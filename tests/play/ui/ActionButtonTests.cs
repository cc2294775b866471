/*
 * Plays the column of action buttons in a running game: presents waiting to be placed, an advert
 * film and timed offers. Presents are written into the player's record before the game starts,
 * while films and offers come later, by message or straight into the column. The tests tap buttons
 * as a player would, then compare the column with the things in the park and with the server's
 * side. Both go through a reload, since that is where a present could be lost or doubled.
 */
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Server.Rewards;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

public sealed class ActionButtonTests
{
    /// <summary>
    /// Six presents of five kinds. The two torches share one button, so the column starts with five
    /// buttons and the torch button reads "x2".
    /// </summary>
    private const string Presents = """
        [{type:'Decoration',params:{decoration_id:'deco_torch'}},{type:'Decoration',params:{decoration_id:'deco_torch'}},{type:'Decoration',params:{decoration_id:'deco_flower_patch'}},
         {type:'Construction',params:{construction_id:'construction_fence'}},{type:'Building',params:{building_id:'building_garden_hut'}},{type:'Pets',params:{pets_id:'pets_dodo'}}]
        """;

    internal static void GivePresents(PreparedPark park) => Reward.Grant(park.Player, JArray.Parse(Presents));

    [Fact]
    public void Presents_wait_in_the_column_until_each_has_its_place()
    {
        using var game = PlayedGame.Start(park => GivePresents(park.NoQuests()));
        var column = game.UntilShown<ActionButtons>();
        var torches = (PendingRewardButton)column.Buttons[0];
        // Taps the button and agrees to the question. With "confirm" the thing is then set down
        // where it is offered. With null that tap is left out, either to break off the placing or
        // because the present needs none.
        void Unpack(ActionButton button, string? then)
        {
            game.Tap(button);
            game.Tap("=Yes");
            game.Wait(1);
            if (then != null)
                game.Tap(then);
            game.Wait(0.5f);
        }
        // Five buttons are enough to need scrolling; at four, further down, it is switched off
        // again.
        Assert.Equal((5, true, "x2"), (column.Buttons.Count, column.SclButtons.Enabled, torches.Count.Text));

        Unpack(torches, null);
        game.Back();
        // Going back while placing uses up nothing: both torches still wait and none stands in the
        // park.
        Assert.Equal((2, 0), (torches.CurrentCount, game.Things("deco_torch").Length));
        Unpack(torches, "confirm");
        // With one torch left the button stays, but its counter is hidden.
        Assert.Equal((1, false), (torches.CurrentCount, torches.Count.Object.ActiveSelf));
        Unpack(column.Buttons[4], null);
        Assert.Equal((4, false), (column.Buttons.Count, column.SclButtons.Enabled));
        Assert.All(column.Buttons, button => Assert.True(game.CanTap(button)));
        game.AssertBothSidesAgree();

        game.ComeBack();
        column = game.UntilShown<ActionButtons>();
        for (var left = 4; left > 0; left--)
        {
            Assert.Equal(left, column.Buttons.Count);
            // The first button is taken each time because a used-up one leaves the column and the
            // next moves up. One torch is left by now, so four buttons hold one present each.
            Unpack(column.Buttons[0], "confirm");
        }
        Assert.Empty(column.Buttons);
        game.AssertBothSidesAgree();
        game.ComeBack();
        Assert.Empty(game.UntilShown<ActionButtons>().Buttons);
        Assert.Equal([2, 1, 1, 1], ((string[])["deco_torch", "construction_fence", "building_garden_hut", "pets_dodo"]).Select(id => game.Things(id).Length));
    }

    [Fact]
    public void Offers_stand_on_top_and_go_when_they_are_over_or_taken_and_a_reload_doubles_nothing()
    {
        using var game = PlayedGame.Start(park => GivePresents(park.NoQuests()));
        var (column, bus) = (game.UntilShown<ActionButtons>(), game.Get<IMessageBus>());
        var films = new UserAdInfos(5, 2);
        // The callback plays the film's part by taking one video off, so the first tap leaves
        // "4/5".
        bus.Publish(new AddAdVideoButtonMessage(this, films, seen => seen.WatchVideo(seen.VideosLeft - 1)));
        var offer = game.World.Assets.Load<Template>("Prefabs/UI/Hud/Actions/PrimeDayOfferButton")!.BuildAsleep(null).Add<OfferButton>();
        offer.TxtRemainingTime = offer.GetBelow<Label>(true)!;
        // The same pattern is added twice with different ends, which gives two offers of their
        // own.
        foreach (var minutes in (int[])[2, 90])
            column.Add(offer, game.Now.AddMinutes(minutes), null);
        Assert.All(column.Buttons.Take(2), button => Assert.IsType<OfferButton>(button));
        // The order of the list must also be the order of the children on the screen.
        Assert.Equal(column.Buttons.Select(button => button.Object), column.SclButtons.Content!.Children);

        var film = column.Buttons.OfType<AdVideoActionButton>().Single();
        game.Tap(film);
        Assert.Equal("4/5", film.TxtCounter.Text);
        game.Tap(film);
        foreach (var button in column.Buttons.Take(2))
            button.Object.SetActive(true);
        game.Skip(TimeSpan.FromMinutes(3));
        // Of eight buttons, the film went with its second tap and the two-minute offer ran out,
        // leaving five presents and one offer. Three minutes off 90 leave 87, less the moments
        // already played, hence "1h 26m".
        Assert.Equal((6, "1h 26m"), (column.Buttons.Count, ((OfferButton)column.Buttons[0]).TxtRemainingTime.Text));
        // No button here belongs to the first message, so only the second takes one away: six
        // become five.
        bus.Publish(new DestroyButtonMessage(this, DestroyButtonMessage.Button.Starterpack));
        bus.Publish(new DestroyButtonMessage(this, DestroyButtonMessage.Button.PrimeDayOfferButton));
        Assert.Equal(5, column.Buttons.Count);

        game.Expect("");
        bus.Publish(new TerminateGameMessage(this, TerminateError.AbsentTimeExceeded));
        Assert.Empty(column.Buttons);
        game.Until("the presents are back", () => column.Buttons.Count > 0);
        game.UntilRunning();
        // The cast fails on anything but a present, so neither offer nor film may return. The
        // counts add up to the six presents given, not twelve.
        Assert.Equal(6, column.Buttons.Sum(button => ((PendingRewardButton)button).CurrentCount));
        Assert.Empty(game.World.Scenes.FindAll<ActiveStoryTaskViewModel>());
    }

    public sealed class OfferButton : CountdownButton<DateTime>
    {
        public override int Priority => 110;

        public override DestroyButtonMessage.Button? Offer => DestroyButtonMessage.Button.PrimeDayOfferButton;

        /// <summary>
        /// The data handed to the column is itself the end of the offer.
        /// </summary>
        protected override DateTime? EndTime => Data;
    }
}

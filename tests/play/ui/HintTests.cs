/*
 * Checks what the shaman says, when he falls silent and where his card and the tool tips stand.
 * Hints are brought about by playing or sent as ShowHintMessage, and HintManager picks the one to
 * be said, which Said reads by its type. The tests on time wait in steps chosen to fall between
 * the moments when hints change. Those on place compare areas on the screen, which first have to
 * be measured from the same origin.
 */
using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Tests.Play;

public sealed class HintTests
{
    [Fact]
    public void The_shaman_explains_the_lightning_until_the_player_has_read_it()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.Tap("spell");
        Assert.Equal("lightning_mode", Said(game));
        // Going back silences the hint but does not count as reading it, so the next tap on the
        // spell brings it again. After "read" it stays away, even when the player comes back
        // later.
        game.Back();
        Assert.Equal((null, false), (Said(game), game.HasPopup));

        game.Tap("spell");
        game.Tap("read");
        Assert.Null(Said(game));
        game.ComeBack();
        game.Tap("spell");
        Assert.Null(Said(game));
    }

    /// <summary>
    /// A tap right after the card appears was meant for the tree and must still reach it; after a
    /// second and a half the card keeps it.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1.5f, false)]
    public void A_tap_that_was_on_its_way_reaches_what_the_card_has_hidden(float seconds, bool isReached)
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        // Moves the tree to where a card at the top will lie. Its pixel is taken before the hint
        // is sent, as the tap must go to that very spot.
        game.See(game.Thing("firtree"), new Vector2(0.5f, 0.82f));
        var tree = game.PixelOf("firtree");
        game.Get<IMessageBus>().Publish(new ShowHintMessage(this, new HintConfig("hint", "hint", "", false, HintPriority.Normal, 0, HintManager.RenderTypes.Top, false)));
        game.Wait(seconds);
        game.Tap(tree);
        Assert.Equal(isReached, game.World.Scenes.Find<PlayerHelpIngameInfo>() != null);
    }

    [Fact]
    public void The_most_important_hint_is_said_and_the_time_of_the_others_waits()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        // Of equal priority the later one is said, so "second" runs for its 2 seconds and "first"
        // follows. A time of 0 means no end, so "first" stays until it is hidden. "aside" is said
        // only then, about 3 seconds in, and still has its whole second: its time did not run
        // while it waited.
        Say("first", HintPriority.Normal, 0);
        Say("second", HintPriority.Normal, 2);
        Say("aside", HintPriority.Low, 1);
        game.Wait(1.5f);
        Assert.Equal("second", Said(game));
        game.Wait(1);
        Assert.Equal("first", Said(game));
        game.Get<IMessageBus>().Publish(new HideHintMessage(this, "first", false));
        game.Wait(0.5f);
        Assert.Equal("aside", Said(game));
        game.Wait(1);
        Assert.Null(game.World.Scenes.Find<HintRenderer>());

        void Say(string type, HintPriority priority, float seconds) =>
            game.Get<IMessageBus>().Publish(new ShowHintMessage(this, new HintConfig(type, type, "", false, priority, seconds, HintManager.RenderTypes.Bottom, false)));
    }

    [Fact]
    public void The_shaman_stands_aside_from_the_hut_that_he_speaks_of()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Building("building_grass_hut", x: 88, y: 91).AddVillager(phase: 3));
        // The villager added last is the one the hint about the hut depends on; selecting him
        // makes the shaman speak.
        game.Villagers[^1].Selected = true;
        game.Wait(2);
        var screen = game.World.System<Interface>().Size;
        var hut = PanelRoom.FindArea(game.Thing("building_grass_hut").Picture(), screen);
        var advisor = game.World.Scenes.Find<HintRenderer>()!;
        var card = advisor.Text.Object.Rect!.WorldArea;
        // The card is measured from the middle of the screen and the hut from its corner, so half
        // the screen is added. On a screen 960 wide, an X of -100 becomes 380.
        card = card with { X = card.X + (screen.X / 2), Y = card.Y + (screen.Y / 2) };
        Assert.True(card.Cut(hut).IsEmpty, $"{card} lies over {hut}");

        // He comes back once the hut is elsewhere.
        game.LookAt(110, 110);
        game.Wait(1);
        Assert.Equal(-advisor.BelowTop, advisor.Object.Rect!.AnchoredPosition.Y, 1f);
    }

    [Fact]
    public void A_tool_tip_stays_on_the_screen_and_goes_with_a_press_elsewhere_the_way_back_or_its_element()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var trigger = game.Controls("bolt")[0].Add<Sentence>();
        // Without this the picture would let the tap through, and HideOnMouseExit would close the
        // tip before the ways below are tried.
        trigger.Object.Get<Picture>()!.CatchesPointer = true;
        trigger.HideOnMouseExit = false;
        // Switching off the trigger must come last, as it is not switched on again and no tap
        // could open the tip afterwards.
        Action[] ways = [() => game.Tap("spell"), game.Back, () => trigger.Enabled = false];
        foreach (var close in ways)
        {
            game.Tap(trigger);
            var (tip, screen) = (game.UntilShown<ToolTip>().Object.Rect!.WorldArea, ToolTipManager.Instance!.Object.Rect!.WorldArea);
            // Y grows upwards, so the tip begins right of the left edge and hangs wholly below its
            // trigger.
            Assert.True(tip.X > screen.X && tip.Top < trigger.Object.Rect!.WorldArea.Y);
            close();
            Assert.Equal((null, false, false), (ToolTipManager.Instance.Current, trigger.Displayed, game.HasPopup));
        }

        // One opening for each way: none of the closings may set the trigger off again.
        Assert.Equal(ways.Length, trigger.Triggered);
    }

    private static string? Said(PlayedGame game) => game.World.Scenes.Find<HintManager>()!.Current?.HintType;

    public sealed class Sentence : BaseToolTipTrigger
    {
        public override IToolTipConfig CreateToolTipConfig() => new ToolTipConfig("They grow while you clap.", this, null);
    }
}

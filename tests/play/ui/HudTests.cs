/*
 * Reads the fixed parts of the display in a running game: the energy counter with its plus, the
 * tool tips of the counters, the texts that float over closed land, and the level bar. Expected
 * texts are partly looked up in Loca and partly written out, so they change with the wording of
 * the game. The test on closed land moves the camera until a text would leave the screen and
 * checks where it is put instead. The one on the level bar alters the user's data in place and
 * lets a frame pass before it reads.
 */
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Tests.Play;

public sealed class HudTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each has a game of its own, which Dispose ends.
    /// </summary>
    private readonly PlayedGame _game = PlayedGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_plus_sells_energy_until_it_is_full_and_then_says_so()
    {
        _game.Tap("refill");
        _game.UntilPopup();
        _game.Tap("PopupButton");
        _game.Until("the popup is gone", () => _game.Popup is null);
        var energy = ServiceLocator.Get<IEnergyProvider>().EnergyInfo;
        Assert.Equal(energy.MaxEnergy, energy.Energy);

        _game.Step(15);
        _game.Tap("refill");
        _game.UntilPopup();
        // The same button now leads to another popup, since the energy bought above has filled the
        // store.
        Assert.Equal(Loca.Get("energy_full_popup_title"), Assert.IsType<StandardNotificationData>(_game.Popup).Title);
    }

    [Fact]
    public void Counters_and_closed_land_tell_what_they_are_when_tapped()
    {
        foreach (var (counter, tip) in new[]
        {
            ("level/tip", "0 of 8 tasks of this level are done"), ("villagers/tip", "3 villagers"), ("crystals/tip", "Crystals save time"),
            ("potion area", "Mana feeds the lightning"), ("drop area", "Drag food from the basket"),
        })
        {
            // The tips are not closed in between: each tap has to replace the tip of the counter
            // before.
            _game.Tap(counter);
            Assert.Contains(tip, Assert.IsType<ToolTip>(ToolTipManager.Instance!.Current).Text.Text);
        }

        var texts = _game.Listen<ShowScrollingMessageMessage>();
        _game.Tap(Cell.GetCell(116, 100, 0));
        Assert.Equal(Loca.Get("cannot_reach_entity_extend_your_park"), Assert.Single(texts).State.Text);

        // Closed land begins where the screen ends: its text is moved in whole.
        var text = _game.World.Scenes.FindAll<ScrollingTextBehavior>().Single();
        var width = _game.World.System<Interface>().Size.X;
        // Looks one cell further left at a time, which moves the text's place to the right until
        // it is less than 40 from the edge.
        for (var x = 116; text.WorldToViewPortPoint(texts[0].State.WorldPosition).X < width - 40; x--)
            _game.LookAt(x, 100);
        _game.Step();
        // The position is the text's middle, so half its width must fit beside it. On a screen 960
        // wide, a text of 200 may stand at 860 at most. The smaller of natural and label width
        // counts, as a long text is wrapped.
        Assert.InRange(text.Object.Rect!.AnchoredPosition.X, width / 2, width - (MathF.Min(text.Get<Label>()!.NaturalSize!.Value.X, text.Object.Rect!.Width) / 2));
        Assert.Null(ToolTipManager.Instance!.Current);

        // At the left edge the quests leave it free, and it stays near its place.
        var left = 116;
        // Goes left to the first cell whose place is at most 20 from the left edge.
        while (text.WorldToViewPortPoint(new Vector3(left, 0, -100)).X > 20)
            left--;
        ServiceLocator.Get<IMessageBus>().Publish(new ShowScrollingMessageMessage(this, "Not our land", Color.White, Cell.GetCell(left, 100, 0), Vector2.Zero, null));
        _game.Step(3);
        text = _game.World.Scenes.FindAll<ScrollingTextBehavior>()[^1];
        var (place, half) = (text.Object.Rect!.AnchoredPosition, text.Get<Label>()!.NaturalSize!.Value / 2);
        // Two areas overlap when each begins before the other ends, across and upwards; no covered
        // part of the HUD may do so with the text. Below, 200 is the furthest it may move away for
        // that.
        Assert.DoesNotContain(HudRoom.Covered, area => area.Right > place.X - half.X && area.X < place.X + half.X && area.Top > place.Y - half.Y && area.Y < place.Y + half.Y);
        Assert.InRange(Vector2.Distance(place, text.WorldToViewPortPoint(new Vector3(left, 0, -100))), 0, 200);
    }

    [Fact]
    public void The_level_bar_names_the_epoch_and_fills_with_its_tasks()
    {
        var counter = _game.World.Scenes.Find<LevelCounter>()!;
        var user = (GetUserResponse)ServiceLocator.Get<IUserManager>().User;
        Assert.Equal(("1", "First fire", 0f), Shown());

        var tasks = user.StoryTasks[0].Tasks!.SelectMany(chapter => chapter.Tasks!).ToArray();
        // Finishing one task must fill the bar by one part: with eight tasks that is 0.125.
        tasks[0].FinishedTime = new EpochTime(1, false);
        Assert.Equal(("1", "First fire", 1f / tasks.Length), Shown());
        // The level alone decides the epoch; the task finished before must not count towards the
        // new one.
        user.EvoLevel = 2;
        Assert.Equal(("2", "Green fingers", 0f), Shown());
        user.EvoLevel = 30;
        Assert.Equal(("30", "The great feast", 0f), Shown());
        _game.Tap("level/tip");
        Assert.Equal("0 of 7 tasks of the last level are done.", Assert.IsType<ToolTip>(ToolTipManager.Instance!.Current).Text.Text);

        (string, string, float) Shown()
        {
            // The counter takes over changed data as frames pass, so one is needed before reading.
            _game.Step();
            return (counter.Label!.Text, counter.Epoch!.Text, counter.Bar!.Amount);
        }
    }
}

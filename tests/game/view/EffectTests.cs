/*
 * Checks what is shown above the park: queued effects, flying prizes, signs that pop in and out,
 * scrolling texts and highlight arrows. A test creates the component it needs, publishes messages
 * on the park's bus or calls the component directly, and steps the park where time has to pass.
 * The test effects note their names in _started when they start, so its order is the order of
 * play.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.View.Tests;

public sealed class EffectTests : IDisposable
{
    private readonly ShownPark _park = new();
    private readonly List<string> _started = [];

    [Fact]
    public void Effects_start_in_their_order_once_nothing_covers_the_park()
    {
        new SceneObject("effects").Add<EffectManager>();
        var windows = new SceneObject("windows").Add<Navigator>();
        var window = new SceneObject("window");
        window.SetParent(windows.Object);
        window.Add<Picture>();
        window.SetActive(false);
        Publish("a", "b");
        _park.Step();
        Assert.Empty(_started);

        _park.Bus.Publish(new HideLoadingScreenMessage(this));
        _park.Step();
        Assert.Equal(["a", "b"], _started);

        _park.Bus.Publish(new Navigate(this, typeof(Picture), NavigateAction.Show));
        Publish("c", "urgent!", "d");
        // The closed popup must not release the queue while the window is still open; only the
        // effect with ShowImmediately gets through.
        _park.Bus.Publish(new PopupClosedMessage(this, typeof(EffectTests)));
        _park.Step();
        Assert.Equal(["a", "b", "urgent!"], _started);

        windows.CloseActiveWindow();
        _park.Step();
        Assert.Equal(["a", "b", "urgent!", "c", "d"], _started);

        // There is no such window.
        _park.Bus.Publish(new Navigate(this, typeof(EffectTests), NavigateAction.Show));
        // A failed navigation must not count as an open window, otherwise this effect would wait.
        Publish("e");
        _park.Step();
        Assert.Equal("e", _started[^1]);
    }

    [Fact]
    public void A_failing_effect_does_not_hold_up_the_others()
    {
        // The failure has to end up in Faults and not as an exception in the log.
        _park.World.Log.Written += (_, _, kind) => Assert.NotEqual(LogKind.Exception, kind);
        // Visible takes the place of the HideLoadingScreenMessage here, so effects may start with
        // the next step.
        new SceneObject("effects").Add<EffectManager>().Visible = true;
        Publish("broken", "b");
        _park.Step();
        Assert.Equal(["b"], _started);
        Assert.Single(_park.Faults);
    }

    [Fact]
    public void Prizes_fly_one_after_the_other_and_hold_up_nothing_else()
    {
        new SceneObject("effects").Add<EffectManager>().Visible = true;
        // IsInTurn lines up the prizes among themselves only, so the plain effect starts beside
        // the first one.
        _park.Bus.Publish(new EffectMessage(this, new Prize("first", _started) { IsInTurn = true }));
        _park.Bus.Publish(new EffectMessage(this, new Prize("second", _started) { IsInTurn = true }));
        Publish("a");
        _park.Step();
        Assert.Equal(["first", "a"], _started);
        Run(0.5f);
        Assert.Equal(["first", "a", "second"], _started);
    }

    [Fact]
    public void Prizes_wait_until_no_popup_would_hide_them()
    {
        new SceneObject("effects").Add<EffectManager>().Visible = true;
        // The popup is built from this template, so it must be known before ShowPopup.
        _park.AddTemplate("Prefabs/UI/Notifications/ErrorNotification", "<object><ErrorNotification/></object>");
        var popups = new SceneObject("popups").Add<PopupManager>();
        popups.ShowPopup(new ShowPopupMessage(this, typeof(ErrorNotification), [], new ErrorNotificationData()));
        Assert.True(popups.HasOpenPopup());
        _park.Bus.Publish(new EffectMessage(this, new Prize("crystals", _started) { IsInTurn = true }));
        _park.Step();
        Assert.Empty(_started);
        popups.CloseCurrentPopup();
        _park.Step();
        Assert.Equal(["crystals"], _started);
    }

    [Fact]
    public void Things_that_drop_never_drift_the_same_way_soon()
    {
        var mover = new SceneObject("thing").Add<RandomMoveTo>();
        var drifts = Enumerable.Range(0, 60).Select(_ => mover.NextDrift(true)).ToList();
        // Index 4 is the first drift with four before it. Only those four are compared, so a drift
        // may return after that.
        for (var i = 4; i < drifts.Count; i++)
            Assert.DoesNotContain(drifts[i], drifts[(i - 4)..i]);
        Assert.Equal(0, mover.NextDrift(false));
    }

    /// <summary>
    /// The test looks 0.35 seconds before the given time, when the thing is near but has not
    /// arrived, and 0.2 after it, when it is gone. With the drop that is at about 1.52 and 2.07
    /// seconds.
    /// </summary>
    [Theory]
    [InlineData(true, 1.87f)]
    [InlineData(false, 1.07f)]
    public void A_flying_thing_arrives_pops_and_is_gone(bool drops, float seconds)
    {
        var thing = new SceneObject("thing") { Rect = new UiRect() };
        var arrived = 0;
        thing.Add<RandomMoveTo>().StartMove(new Vector3(300, 200, 0), drops, () => arrived++, drops, true);
        Run(seconds - 0.35f);
        Assert.True(Vector3.Distance(new Vector3(300, 200, 0), thing.Position) < 60, thing.Position.ToString());
        Assert.Equal(0, arrived);
        Run(0.55f);
        Assert.Equal(1, arrived);
        Assert.True(thing.IsDestroyed);
    }

    [Fact]
    public void Popping_in_again_calls_off_the_farewell()
    {
        var sign = new SceneObject("sign");
        var effects = sign.Add<AppearingEffects>();
        (effects.PopInTime, effects.PopOutTime) = (0.2f, 0.2f);
        var gone = 0;
        effects.DisappearedDelegate = _ => gone++;
        effects.PopIn();
        Run(0.3f);
        Assert.Equal(Vector3.One, sign.LocalScale);
        effects.PopOut(false);
        // Half of the 0.2 second farewell has passed here. The wait after PopIn is longer than the
        // rest of it, so a farewell still running would have called the delegate.
        Run(0.1f);
        effects.PopIn();
        Run(0.5f);
        Assert.Equal((0, true, Vector3.One), (gone, sign.ActiveSelf, sign.LocalScale));
        effects.PopOut(false);
        Run(0.3f);
        Assert.Equal((1, false), (gone, sign.ActiveSelf));
    }

    [Fact]
    public void Texts_of_one_place_follow_each_other()
    {
        var texts = Texts();
        // These three texts share a cell and come about half a second apart; the one for another
        // cell does not queue behind them.
        foreach (var text in new[] { "one", "two", "three" })
            Say(text, 1);
        Say("elsewhere", 2);
        Run(0.1f);
        Assert.Equal("<one> <elsewhere>", Said(texts));
        Run(0.5f);
        Assert.Equal("<one> <elsewhere> <two>", Said(texts));
        Run(0.5f);
        Assert.Equal("<one> <elsewhere> <two> <three>", Said(texts));
        // About 3.4 seconds have passed: the two that started first are gone, while the later ones
        // still have time left.
        Run(2.3f);
        Assert.Equal("<two> <three>", Said(texts));
        Run(2);
        Assert.Equal("", Said(texts));
    }

    [Fact]
    public void Words_at_the_edge_of_the_screen_can_be_read()
    {
        var texts = Texts();
        Say("home", 1);
        Run(0.1f);
        var words = texts.Object.AllBelow<Label>().Single();
        // With its centre half its width from the edge, the text just fits on the screen.
        Assert.Equal(words.NaturalSize!.Value.X / 2, words.Object.Rect!.AnchoredPosition.X, 0.1f);
    }

    [Fact]
    public void Guests_read_nothing()
    {
        var texts = Texts();
        Say("home", 1);
        Run(0.1f);
        var friend = new Instance(new SilentEntityManager(_park.Bus), _park.Own, new PathNetwork(), false);
        // Current is changed before the message, so that listeners already find the friend's park.
        // Texts from before and after the switch must both be transparent.
        _park.Own.Current = friend;
        _park.Bus.Publish(new ParkSwitchedMessage(_park.Own.Own, friend, this, false));
        Say("away", 2);
        Run(0.2f);
        Assert.All(texts.Object.AllBelow<Label>(), label => Assert.Equal(0, label.Color.A));
    }

    [Fact]
    public void Arrows_replace_each_other_and_point_at_the_middle()
    {
        var arrows = new SceneObject("arrows").Add<EntityHighlightRenderComponent>();
        arrows.ArrowPrefab = arrows.YellowArrowPrefab = _park.AddTemplate("arrow", """<object size="9 9"><EntityHighlightArrow/></object>""").Prototype;
        arrows.ShowYellowArrows = false;
        var (wide, other) = (_park.Add(0, 0, 2, 1), _park.Add(5, 5, 1, 1));
        // The entity in all three lists gets one arrow, of the same kind as the first. The offsets
        // lose their fractions toward zero: 10.7 becomes 10 and -3.9 becomes -3.
        _park.Bus.Publish(new ShowEntityHighlightArrowsMessage(this, [wide, other], [other], [other], new Vector3(10.7f, -3.9f, 5), false, 0.5f));
        var shown = arrows.Object.AllBelow<EntityHighlightArrow>();
        Assert.Equal(["hasSpace", "hasSpace"], shown.Select(arrow => arrow.Name));
        Assert.Equal((10, -3), (shown[0].ManualOffsetX, shown[0].ManualOffsetY));
        Run(0.6f);
        Assert.Empty(arrows.Object.Children);

        _park.Bus.Publish(new ShowEntityHighlightArrowsMessage(this, [wide], [], [], false, 0));
        arrows.ResetAnimation();
        Run(0.5f);
        Assert.InRange(arrows.YOffset, -23, -15);
        _park.Bus.Publish(new ShowEntityHighlightArrowsMessage(this));
        Assert.Empty(arrows.Object.AllBelow<EntityHighlightArrow>());
    }

    [Fact]
    public void Nobody_takes_away_the_arrows_of_another()
    {
        var arrows = new SceneObject("arrows").Add<EntityHighlightRenderComponent>();
        arrows.ArrowPrefab = _park.AddTemplate("arrow", """<object size="9 9"><EntityHighlightArrow/></object>""").Prototype;
        var (home, pen, bush) = (_park.Add(0, 0, 1, 1), _park.Add(3, 0, 1, 1), _park.Add(6, 0, 1, 1));
        // Of the arrows without a time limit, those of the latest sender with targets are shown,
        // and the timed ones stand beside them. So spell hides villager, quest adds the bush for
        // half a second, and when spell sends an empty list the home of villager comes back.
        Point("villager", [home]);
        Point("spell", [pen]);
        Point("quest", [bush], 0.5f);
        Assert.Equal([pen, bush], EntityHighlightRenderComponent.Targets);
        // An empty list from a sender without arrows changes nothing for the others.
        Point("drag", []);
        Run(0.6f);
        Assert.Equal([pen], EntityHighlightRenderComponent.Targets);
        Assert.Equal((true, false), (EntityHighlightRenderComponent.HasTargets("spell"), EntityHighlightRenderComponent.HasTargets("villager")));
        Point("spell", []);
        Assert.Equal([home], EntityHighlightRenderComponent.Targets);

        void Point(string sender, GameEntity[] at, float seconds = 0) => _park.Bus.Publish(new ShowEntityHighlightArrowsMessage(sender, at, [], [], false, seconds));
    }

    public void Dispose() => _park.Dispose();

    private ScrollingTextManager Texts()
    {
        var texts = new SceneObject("texts") { Rect = new UiRect() }.Add<ScrollingTextManager>();
        texts.TextPrefab = _park.AddTemplate("text", """<object size="100 20"><ScrollingTextBehavior DoKeepInBounds="true"/><Label/></object>""").Prototype;
        return texts;
    }

    private static string Said(ScrollingTextManager texts) => string.Join(' ', texts.Object.AllBelow<Label>().Select(label => label.Text));

    private void Say(string text, int x) =>
        _park.Bus.Publish(new ShowScrollingMessageMessage(this, text, Color.White, Cell.GetCell(x, 1, 0), Vector2.Zero, null));

    /// <summary>
    /// A name ending in ! asks to start without waiting.
    /// </summary>
    private void Publish(params string[] names)
    {
        foreach (var name in names)
            _park.Bus.Publish(new EffectMessage(this, new Noted(name, _started) { ShowImmediately = name.EndsWith('!') }));
    }

    /// <summary>
    /// Time passes in steps of a thirtieth of a second, and the last one may go slightly past the
    /// time asked for.
    /// </summary>
    private void Run(float seconds)
    {
        for (var time = 0f; time < seconds; time += 1 / 30f)
            _park.Step();
    }

    /// <summary>
    /// The name "broken" throws before it is noted, so it must not appear in the list.
    /// </summary>
    private sealed class Noted(string name, List<string> started) : AbstractVisualEffect
    {
        public override void Start()
        {
            if (name == "broken")
                throw new InvalidOperationException(name);
            started.Add(name);
        }
    }

    /// <summary>
    /// Start does not call the base, so nothing flies and only the queueing is tested.
    /// </summary>
    private sealed class Prize(string name, List<string> started) : CollectEffect(null, default, default, 1)
    {
        public override void Start() => started.Add(name);
    }
}

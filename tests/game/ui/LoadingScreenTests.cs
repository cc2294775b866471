/*
 * Drives the loading screen by messages on the bus and reads back which of its parts are active. A
 * start ends with a button that the player has to press, while a visit to a friend ends by itself
 * once the parks have been switched. Parks stands in for the instance manager, so a test can keep
 * that switch pending. ViewFixture provides the session, records messages and lets time pass.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Ui.Tests;

public sealed class LoadingScreenTests : IDisposable
{
    private readonly ViewFixture _views = new();
    private readonly Parks _parks = new();
    private readonly LoadingScreen _screen;
    private readonly List<LoadingScreenHiddenMessage> _hidden;

    public LoadingScreenTests()
    {
        // Registered before the screen exists, so that the screen finds this manager when it looks
        // for one.
        _views.Session.Services.RegisterInstance<IInstanceManager>(null, _parks);
        _hidden = _views.Hear<LoadingScreenHiddenMessage>();
        var place = new SceneObject("screen");
        // The object stays inactive until its fields are filled in; otherwise the component could
        // start without its labels and button.
        place.SetActive(false);
        _screen = place.Add<LoadingScreen>();
        _screen.SkipButton = new SceneObject("start", place).Add<Button>();
        _screen.Label = new SceneObject("line", place).Add<Label>();
        _screen.TipTitle = new SceneObject("tip title", place).Add<Label>();
        _screen.TipLabel = new SceneObject("tip", place).Add<Label>();
        _screen.LoadingImages = [new SceneObject("one", place), new SceneObject("two", place)];
        place.SetActive(true);
    }

    /// <summary>
    /// The start button and the loading line take turns: while the screen is up, the tests expect
    /// just one of them.
    /// </summary>
    private (bool Screen, bool Start, bool Line) State => (_screen.Object.ActiveSelf, _screen.SkipButton!.Object.ActiveSelf, _screen.Label!.Object.ActiveSelf);

    public void Dispose() => _views.Dispose();

    [Fact]
    public void After_a_start_only_the_player_lifts_it()
    {
        var lifted = _views.Hear<OnHideLoadingScreenMessage>();
        Publish(new ShowIntroMessage(this));
        // A request to hide isn't enough before the services are ready: the line stays and no
        // button is offered.
        Publish(new HideLoadingScreenMessage(this));
        Assert.Equal((true, false, true), State);
        // The earlier request was remembered, so this message alone brings the button.
        Publish(new AllInitializedMessage(this));
        Assert.Equal((true, true, false), State);
        _screen.SkipIntro();
        Assert.False(State.Screen);
        Assert.Equal((1, 1), (_hidden.Count, lifted.Count));

        // A reload doesn't wait for the services once more.
        Publish(new ShowLoadingScreenMessage("", this));
        Assert.Equal((true, false, true), State);
        // AllInitializedMessage isn't sent again, yet the button comes at once: the screen still
        // knows that the services are ready.
        Publish(new ShowIntroMessage(this));
        Publish(new HideLoadingScreenMessage(this));
        Assert.Equal((true, true, false), State);
    }

    [Fact]
    public void On_the_way_to_a_friend_it_goes_once_the_parks_have_changed()
    {
        // Sent first, so that in what follows only the switch of parks can hold the screen back.
        Publish(new AllInitializedMessage(this));
        Publish(new ShowLoadingScreenMessage("", this) { UserName = "Ann" });
        // A request during the switch is not made up for later; the screen goes with the next one
        // after the switch.
        _parks.Switching = true;
        Publish(new HideLoadingScreenMessage(this));
        Assert.True(State.Screen);
        _parks.Switching = false;
        Publish(new HideLoadingScreenMessage(this));
        Publish(new HideLoadingScreenMessage(this));
        // The screen goes down once but the message is heard twice, so its listeners have to bear
        // a repeat.
        Assert.Equal((false, 2), (State.Screen, _hidden.Count));
    }

    [Fact]
    public void It_shows_a_tip_with_its_title_moving_dots_and_one_picture_after_the_other()
    {
        Publish(new ShowLoadingScreenMessage("", this) { UserName = "Ann" });
        _views.Play(0.1f);
        // The tip is drawn from the keys 001 to 012, so the pattern accepts each of them.
        Assert.Matches(@"^<loading_tip_title> <loading_tip_0(0[1-9]|1[0-2])>$", _screen.TipLabel!.Text);
        var lines = new HashSet<string>();
        // Five looks at a cycle of four lines see them all, wherever the cycle stands at the
        // beginning. The lines are padded to three characters, so their length stays the same.
        for (var i = 0; i < 5; i++)
        {
            _views.Play(_screen.DotDelay);
            lines.Add(_screen.Label!.Text["<game_module_load_park_username>".Length..]);
        }
        Assert.Equal(["   ", ".  ", ".. ", "..."], lines.Order());
        Assert.Equal([true, false], _screen.LoadingImages.Select(image => image.ActiveSelf));
        _views.Play(6);
        Assert.Equal([false, true], _screen.LoadingImages.Select(image => image.ActiveSelf));
        // The last picture stays; the series doesn't start over.
        _views.Play(7);
        Assert.True(_screen.LoadingImages[1].ActiveSelf);
    }

    private void Publish<T>(T message)
        where T : class, IMessage => _views.Session.Bus.Publish(message);

    /// <summary>
    /// Only Switching matters to these tests. Own and Current are null despite their types, so a
    /// screen that began to use them would fail here.
    /// </summary>
    private sealed class Parks : IInstanceManager
    {
        public Instance Own => null!;

        public Instance? Friend => null;

        public Instance Current => null!;

        public bool IsOwn => true;

        public bool Switching { get; set; }

        public FocusAndSpawnComponent? FocusAndSpawnComponent => null;

        public Cell? GetFocusCell() => null;
    }
}

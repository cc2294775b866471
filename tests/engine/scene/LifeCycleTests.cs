/*
 * Checks when the engine calls a component, what ends a routine and what outlives a change of
 * scene. `Diary` writes down each call it gets, so a whole sequence can be compared as one string;
 * `Shy` and `Thrower` misbehave on purpose inside a call. Frames run only in `_test.Step`, so
 * whatever is heard without a step came straight from the call before it.
 */
using System.Collections;

namespace Engine.Tests;

public sealed class LifeCycleTests : IDisposable
{
    private readonly TestWorld _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Calls_come_in_the_order_of_the_frame()
    {
        var diary = new SceneObject("a").Add<Diary>();
        // The routine runs up to its first wait inside this call, so `routine1` stands before
        // `start`, which waits for the first frame.
        diary.StartRoutine(diary.Steps());
        _test.Step();
        _test.Step();
        // Destroying takes effect at the end of the next frame. The object is still alive here and
        // gets one more round of fixed, update and late before `disable` and `destroyed`.
        diary.Object.Destroy();
        Assert.NotNull(diary.Alive());
        _test.Step();

        // A step holds two fixed updates here. `EndOfFrame` goes on after `late`, and a wait for
        // null goes on in the next frame between `update` and `late`.
        Assert.Equal("awake enable routine1 start fixed fixed update late frame-end fixed fixed update routine2 late fixed fixed update late disable destroyed", string.Join(' ', diary.Lines));
        Assert.Null(diary.Alive());
        Assert.Null(diary.Object.Alive());
    }

    [Fact]
    public void Nobody_wakes_below_an_inactive_object_and_everybody_once()
    {
        var parent = new SceneObject("parent");
        parent.SetActive(false);
        var diary = new SceneObject("child", parent).Add<Diary>();
        _test.Step();
        Assert.Empty(diary.Lines);
        // The object can be found although it never woke, but the caller has to ask for inactive
        // ones.
        Assert.Same(diary, _test.World.Scenes.Find<Diary>(inactiveToo: true));
        Assert.Null(_test.World.Scenes.Find<Diary>());

        // No step follows, so the calls come from within `SetActive`. Waking happens on the first
        // switch alone; the later ones give just `disable` and `enable`.
        parent.SetActive(true);
        parent.SetActive(false);
        parent.SetActive(true);
        Assert.Equal("awake enable disable enable", string.Join(' ', diary.Lines));
    }

    [Fact]
    public void An_object_may_switch_itself_off_while_it_is_being_switched_on()
    {
        var place = new SceneObject("shy");
        place.SetActive(false);
        // `Shy` has to be added before `Diary`, so that it switches the object off before the
        // diary's turn. The diary then wakes but hears neither `enable` nor `disable`.
        var shy = place.Add<Shy>();
        var diary = place.Add<Diary>();
        place.SetActive(true);
        Assert.False(place.ActiveInHierarchy);
        Assert.False(diary.IsActiveAndEnabled);
        Assert.Equal(["awake"], diary.Lines);
        Assert.Equal(1, shy.Enabled1);
    }

    [Fact]
    public void An_exception_ends_its_own_call_only()
    {
        var place = new SceneObject("a");
        place.Add<Thrower>();
        // Added behind the thrower on the same object, so its `update` shows that the frame went
        // on after the exception.
        var diary = place.Add<Diary>();
        _test.Step();
        Assert.Contains("update", diary.Lines);
        Assert.Equal(["Exception: InvalidOperationException: oh"], _test.Lines);
    }

    [Fact]
    public void Routines_end_with_their_object_and_not_with_their_component()
    {
        var diary = new SceneObject("a").Add<Diary>();
        // `Waiting` never finishes by itself, so `IsDone` can become true only because the routine
        // was ended from outside.
        var routine = diary.StartRoutine(Waiting());
        diary.Enabled = false;
        _test.Step();
        Assert.False(routine.IsDone);
        diary.Object.SetActive(false);
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void Waits_keep_scaled_and_real_time_apart()
    {
        var place = new SceneObject("a").Add<Diary>();
        var scaled = place.StartRoutine(Once(Wait.Seconds(0.5f)));
        var real = place.StartRoutine(Once(Wait.RealSeconds(0.5f)));
        // A routine may wait for another enumerator, here two deep, and the innermost waits for
        // `scaled`. It is done only when all the levels have run out.
        var outer = place.StartRoutine(Once(Once(Wait.Until(() => scaled.IsDone))));
        // With a scale of 0 the sixteen steps are enough for half a second of real time but add
        // nothing to scaled time. The next sixteen, at scale 1, finish the other wait.
        _test.World.Time.Scale = 0;
        _test.Step(16);
        Assert.True(real.IsDone);
        Assert.False(scaled.IsDone);
        _test.World.Time.Scale = 1;
        _test.Step(16);
        Assert.True(scaled.IsDone);
        Assert.True(outer.IsDone);
    }

    [Fact]
    public void A_scene_change_leaves_only_what_is_kept()
    {
        _test.Write("Scenes/second.xml", "<object name='land'><object name='tree'/></object>");
        var kept = new SceneObject("kept");
        var gone = new SceneObject("gone");
        _test.World.Scenes.Keep(kept);
        // Loading waits for the next step, so `gone` is still alive right after it. `tree` is a
        // child of `land` and therefore no root, but can be found by name.
        _test.World.Scenes.Load("second");
        Assert.NotNull(gone.Alive());
        _test.Step();
        Assert.Null(gone.Alive());
        Assert.Equal(["kept", "land"], _test.World.Scenes.Roots.Select(root => root.Name));
        Assert.NotNull(_test.World.Scenes.FindObject("tree"));
    }

    private static IEnumerator Waiting()
    {
        while (true)
            yield return null;
    }

    private static IEnumerator Once(object awaited)
    {
        yield return awaited;
    }
}

public class Diary : Component
{
    /// <summary>
    /// Read even after the component is destroyed: the C# object lives on, and only `Alive` answers
    /// null.
    /// </summary>
    public readonly List<string> Lines = [];

    public IEnumerator Steps()
    {
        Lines.Add("routine1");
        yield return Wait.EndOfFrame;
        Lines.Add("frame-end");
        yield return null;
        Lines.Add("routine2");
    }

    protected override void Awake() => Lines.Add("awake");

    protected override void OnEnable() => Lines.Add("enable");

    protected override void Start() => Lines.Add("start");

    protected override void FixedUpdate() => Lines.Add("fixed");

    protected override void Update() => Lines.Add("update");

    protected override void LateUpdate() => Lines.Add("late");

    protected override void OnDisable() => Lines.Add("disable");

    protected override void OnDestroyed() => Lines.Add("destroyed");
}

public class Shy : Component
{
    public int Enabled1;

    protected override void OnEnable()
    {
        Enabled1++;
        // Switches the object off while the engine is still switching it on. The counter shows
        // that this does not start a second round.
        Object.SetActive(false);
    }
}

public class Thrower : Component
{
    protected override void Update()
    {
        // Comes before the throw, since nothing after it would run.
        Enabled = false;
        throw new InvalidOperationException("oh");
    }
}

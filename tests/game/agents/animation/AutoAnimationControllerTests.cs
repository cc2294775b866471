/*
 * Drives AutoAnimationController and its slave variant frame by frame and checks what they play
 * and what they report. Make builds a figure from a graph such as Village, and Step advances the
 * world. Started animations collect in _played and finished requests in _ends; Played and Ends
 * read these lists and empty them, so each check sees only the news. Clips provides a clip for any
 * name, at once or, when slow, on delivery. Two further tests cover the weighted choice of idle
 * animations and things attached to a hand.
 */
using Engine;
using Hollbek.Animations.Config;
using static Hollbek.Animations.Tests.StateGraphTests;

namespace Hollbek.Animations.Tests;

/// <summary>Simple figures: every clip lasts three frames.</summary>
public sealed class AutoAnimationControllerTests : IDisposable
{
    private const float FrameSeconds = 0.1f;

    private readonly World _world = new(new WorldSettings { Seed = 1 });
    private readonly List<string> _ends = [];
    private readonly List<string> _played = [];

    [Fact]
    public void A_request_plays_the_whole_way_and_reports_once()
    {
        var figure = Make<AutoAnimationController>(Village());
        figure.SetVisualState("lie", Note, "info", true);
        Step(14);
        // The way from "stand" to "lie" leads through "sit", so two transitions play before
        // "sleep" repeats. The request is reported with the last transition, lie_ts, and not once
        // per step.
        Assert.Equal("sit_ts lie_ts sleep sleep", Played());
        Assert.Equal("lie_ts Success info", Ends());

        figure.SetVisualState("lie", Note, null, true);
        // The figure already lies, so success comes without a frame passing and without an
        // animation name, which Note prints as a dash.
        Assert.Equal("- Success ", Ends());
        figure.SetVisualState("sky", Note, "x", true);
        figure.PlayAnimation("fly", Note, "y");
        // Unknown names fail at once. A state has no animation to name, while a requested
        // animation is reported under its own name.
        Assert.Equal("- Failed x, fly Failed y", Ends());

        // No way leads back, so it is there at once.
        figure.SetVisualState("stand", Note, null, true);
        Assert.Equal("- Success ", Ends());
    }

    [Fact]
    public void What_waits_is_taken_back_by_the_next_request()
    {
        var figure = Make<AutoAnimationController>(Village());
        Step(1);
        figure.PlayAnimation("sleep", Note, "first");
        Step(1);
        figure.PlayAnimation("wave", end =>
        {
            Note(end);
            // Whoever is told may ask again at once.
            figure.PlayAnimation("wave", Note, "again");
        }, "second");
        figure.SetActivity("resting", Note, "third");
        Assert.Equal("sleep Aborted first, wave Aborted second, wave Aborted again", Ends());
        Step(12);
        // "resting" lists "lie" before "sit", so the figure passes through "sit" and success comes
        // with lie_ts.
        Assert.Equal("lie_ts Success third", Ends());
    }

    [Fact]
    public void An_activity_ends_what_plays_even_when_it_is_the_same()
    {
        var figure = Make<AutoAnimationController>(Village());
        Step(2);
        Assert.Equal("idle", Played());
        // The activity is already current, so it succeeds at once. Still, the idle clip, two
        // frames into its three, is ended and a new one starts with the next step.
        figure.SetActivity("default", Note, null);
        Step(1);
        Assert.Equal("idle", Played());
        figure.SetActivity("dreaming", Note, null);
        figure.Enabled = false;
        figure.SetActivity("resting", Note, null);
        figure.SetVisualState("sit", Note, null, true);
        // A disabled figure refuses activities and states, but an animation counts as played at
        // once, so whoever waits for its end can go on.
        figure.PlayAnimation("wave", Note, null);
        Assert.Equal("- Success , - Failed , - Failed , - Failed , wave Success ", Ends());
    }

    [Fact]
    public void Idle_figures_choose_by_weight()
    {
        var filter = new SimpleAutoAnimationFilter();
        // "never" has no chance and "special" is marked as a special animation, so neither may be
        // drawn, although "special" has the highest weight.
        AutoAnimationAnimConfig[] choices =
            [Anim("rare", "", "", ("chance", "1")), Anim("often", "", "", ("chance", "3")), Anim("never"), Anim("special", "", "", ("chance", "5"), ("specialAnimation", "True"))];
        var drawn = Enumerable.Range(0, 4000).Select(_ => filter.FilterAnimations(choices, default)!.Name).CountBy(name => name).ToDictionary();
        Assert.Equal(2, drawn.Count);
        // Weights of 1 and 3 give "rare" a quarter of 4000 draws, which is 1000. The standard
        // deviation is about 27, so a margin of 100 rarely fails by accident.
        Assert.InRange(drawn["rare"], 900, 1100);
        // Only "never" and "special" are left, and with nothing to draw the answer is null.
        Assert.Null(filter.FilterAnimations(choices[2..], default));
    }

    [Fact]
    public void A_clip_that_comes_late_or_never_stops_nobody_for_good()
    {
        var clips = new Clips { IsSlow = true };
        var figure = Make<AutoAnimationController>(Village(), clips);
        figure.PlayAnimation("wave", Note, null);
        Step(5);
        Assert.Equal("", Played());
        // Null tells the figure that its clip could not be loaded. It must carry on and still
        // finish the request for "wave".
        clips.Deliver(null);
        Step(12);
        Assert.Equal("wave Success ", Ends());
    }

    [Fact]
    public void A_slave_goes_with_its_master()
    {
        var master = Make<AutoAnimationController>(Village());
        var tool = Make<SlaveAutoAnimationController>(State("default", Anim("lie about", "", "", ("chance", "1")), Anim("swing", "", "", ("master_anim", "wave"))));
        tool.SetMasterController(master);
        master.PlayAnimation("wave", null, null);
        Step(2);
        // Both figures write to _played and their order does not matter here, so the test looks
        // for one name instead of comparing the whole text.
        Assert.Contains("swing", _played);
        tool.AbortAnimationSlaving();
        // Drops the first "swing", which would otherwise make the last check fail.
        _played.Clear();
        master.PlayAnimation("wave", null, null);
        Step(5);
        Assert.DoesNotContain("swing", _played);
    }

    [Fact]
    public void Held_things_follow_their_place()
    {
        var hand = new SceneObject("hand").Add<AttachmentController>();
        var (spear, other) = (new SceneObject("spear"), new SceneObject("other"));
        hand.Attach("spear", spear);
        // The place is taken, so this is refused without an exception: "other" stays where it was
        // and Detach returns "spear".
        hand.Attach("spear", other);
        hand.Object.Position = new(1, 2, 3);
        Step(1);
        Assert.Equal(new(1, 2, 3), spear.Position);
        Assert.Equal(default, other.Position);
        Assert.Same(spear, hand.Detach("spear"));
        Assert.Null(hand.Detach("spear"));
    }

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Three states in a row: "stand" leads to "sit" by sit_ts, and "sit" to "lie" by lie_ts, with
    /// no way back. Only animations with a chance play on their own, so "wave" is seen on request
    /// alone.
    /// </summary>
    private static AutoAnimationConfig Village()
    {
        (string, string) often = ("chance", "1");
        var graph = State("stand", Anim("idle", "", "", often), Anim("sit_ts", "sit"), Anim("wave"));
        graph.States.AddRange(State("sit", Anim("rest", "", "", often), Anim("lie_ts", "lie")).States);
        graph.States.AddRange(State("lie", Anim("sleep", "", "", often)).States);
        graph.Activities.AddRange([new() { Name = "default", States = ["stand"] }, new() { Name = "resting", States = ["lie", "sit"] }]);
        return graph;
    }

    /// <summary>
    /// Graph and default state are set before Initialize, and the first state of the graph is where
    /// the figure begins. _played is fed from AnimationStarted, which is hooked up after
    /// Initialize.
    /// </summary>
    private T Make<T>(AutoAnimationConfig graph, Clips? clips = null)
        where T : AutoAnimationController, new()
    {
        var place = new SceneObject("figure");
        place.Add<Animator>().Machine = new AnimatorMachine([], [new AnimatorState("SpecialA") { Clips = [("SpecialA", [])], IsSlot = true }]);
        var player = place.Add<SimpleMecanimAnimationPlayer>();
        var controller = place.Add<T>();
        controller.configs.Add(graph);
        controller.defaultStateName = graph.States[0].Name;
        controller.Initialize(player, clips ?? new Clips(), new SimpleAutoAnimationFilter());
        controller.AnimationStarted += (_, e) => _played.Add(e.Item.Config.Name);
        return controller;
    }

    /// <summary>
    /// Missing additional info prints as nothing, which is why expected texts such as "- Success "
    /// end in a space.
    /// </summary>
    private void Note(CallbackResult end) => _ends.Add($"{end.AnimationName ?? "-"} {end.AnimResult} {end.AdditionalInfo}");

    private string Ends() => Take(_ends, ", ");

    private string Played() => Take(_played, " ");

    private static string Take(List<string> notes, string separator)
    {
        var text = string.Join(separator, notes);
        notes.Clear();
        return text;
    }

    private void Step(int frames)
    {
        for (var i = 0; i < frames; i++)
            _world.Step(FrameSeconds);
    }

    private sealed class Clips : IAnimationResourceProvider
    {
        private readonly List<AnimationLoadedCallback> _waiting = [];

        public bool IsSlow { get; set; }

        public bool HasAnimation(AutoAnimationAnimConfig animation) => !IsSlow;

        /// <summary>
        /// Three frames of 0.1 seconds, whatever the name.
        /// </summary>
        public Clip GetAnimation(AutoAnimationAnimConfig animation) => new(animation.Name, 3 * FrameSeconds);

        public void LoadAnimationAsync(AutoAnimationAnimConfig animation, AnimationLoadedCallback onComplete) => _waiting.Add(onComplete);

        public void Deliver(Clip? clip)
        {
            // Must come before the callbacks. A figure that asks for another clip while being
            // answered then finds it directly, instead of adding to _waiting during the loop,
            // which would throw.
            IsSlow = false;
            _waiting.ForEach(callback => callback(clip));
        }
    }
}

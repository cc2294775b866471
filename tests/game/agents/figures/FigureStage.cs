/*
 * Builds a small world with a fixed seed and one figure in it, so that movement tests can drive
 * the figure frame by frame. The constructor makes the world first, since Add reads two XML assets
 * through World.Assets; Add then puts animator, animation graph and controller on one object and
 * ties them together. Tests let time pass with Step or StepUntil and look at Position and Played
 * to see what came of it.
 */
using System.Numerics;
using System.Text;
using Engine;
using Hollbek.Animations;
using Hollbek.Animations.Config;

namespace Tuppets.Agents.Tests;

/// <summary>A villager's figure without a body: its animator carries it through an empty world.</summary>
public sealed class FigureStage : IDisposable
{
    /// <summary>
    /// Both stepping methods use this length, so frame counts in tests turn into time at 30 to the
    /// second: Step(60) is two seconds.
    /// </summary>
    private const float FrameSeconds = 1 / 30f;

    /// <summary>
    /// Of Walk's two turning transitions the left one also tests Direction, while the right one
    /// matches on TurnAround alone, so the left one has to stand first.
    /// </summary>
    private const string Machine = """
        <machine start="Idle" keepsState="true">
          <bool name="Walk"/><bool name="StandTurn"/><bool name="TurnAround"/><float name="Direction"/><float name="TurnDirection"/>
          <state name="Idle"><to state="Walk" when="Walk" fade="0.2"/><to state="StandTurn" when="StandTurn" fade="0.15"/></state>
          <state name="Walk" travel="0.45" steer="Direction 540">
            <to state="TurnLeft" when="TurnAround, Direction below 0"/><to state="TurnRight" when="TurnAround"/><to state="Idle" when="!Walk" fade="0.2"/>
          </state>
          <state name="StandTurn" turn="TurnDirection 180"><to state="Idle" fade="0.15"/></state>
          <state name="TurnLeft" turn="-150"><to state="Walk"/></state>
          <state name="TurnRight" turn="150"><to state="Walk"/></state>
          <state name="SpecialA" slot="SpecialA"/>
        </machine>
        """;

    private const string Graph = """
        <animations>
          <activity name="default" states="default"/><activity name="walk" states="default"/><activity name="sitting" states="sit"/>
          <state name="default">
            <animation name="idle" chance="1"/><animation name="happy"/><animation name="default_ts_sit" target="sit"/>
          </state>
          <state name="sit"><animation name="sit" chance="1"/><animation name="sit_ts_default" target="default"/></state>
        </animations>
        """;

    public FigureStage()
    {
        World = new World(new WorldSettings { Assemblies = [typeof(HumanActorController).Assembly], Seed = 1 });
        Figure = Add();
    }

    public World World { get; }

    public HumanActorController Figure { get; }

    /// <summary>The animations that have begun.</summary>
    public List<string> Played { get; } = [];

    public Vector3 Position => Figure.GetPosition();

    public T Read<T>(string name, string text)
        where T : Asset => World.Assets.Read<T>(new AssetFile(name, "test", () => Encoding.UTF8.GetBytes(text)));

    /// <summary>
    /// Tests call this for further figures too. They all write to the same Played list, whose
    /// entries don't tell which figure began the animation.
    /// </summary>
    public HumanActorController Add()
    {
        var place = new SceneObject("figure");
        place.Add<Animator>().Machine = Read<AnimatorMachine>("test.machine.xml", Machine);
        var graph = place.Add<AutoAnimationController>();
        graph.configs.Add(Read<AutoAnimationConfig>("test.graph.xml", Graph));
        var figure = place.Add<HumanActorController>();
        figure.ClipFadeDuration = 0.25f;
        // Needs the controller made above, because it takes that controller's player.
        graph.Initialize(figure.GetAutoAnimationPlayer(), new Clips(), new SimpleAutoAnimationFilter());
        graph.AnimationStarted += (_, e) => Played.Add(e.Item.Config.Name);
        return figure;
    }

    public void Step(int frames = 1, Action? each = null)
    {
        for (var i = 0; i < frames; i++)
        {
            World.Step(FrameSeconds);
            each?.Invoke();
        }
    }

    /// <summary>
    /// Returns the number of steps taken. The condition is tested before each step, so one that
    /// holds already gives 0 and no time passes; with 600 frames the last test comes after 599
    /// steps, and one more step is followed by the exception.
    /// </summary>
    public int StepUntil(Func<bool> holds, int most = 600)
    {
        for (var frame = 0; frame < most; frame++)
        {
            if (holds())
                return frame;
            World.Step(FrameSeconds);
        }
        throw new TimeoutException($"Not within {most} frames.");
    }

    public void Dispose() => World.Dispose();

    /// <summary>Every clip lasts a second.</summary>
    private sealed class Clips : IAnimationResourceProvider
    {
        public bool HasAnimation(AutoAnimationAnimConfig animation) => true;

        public Clip GetAnimation(AutoAnimationAnimConfig animation) => new(animation.Name, 1);

        /// <summary>
        /// Calls back before it returns, so no test has to wait for a clip to load.
        /// </summary>
        public void LoadAnimationAsync(AutoAnimationAnimConfig animation, AnimationLoadedCallback onComplete) => onComplete(null);
    }
}

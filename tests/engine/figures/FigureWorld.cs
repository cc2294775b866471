/*
 * Supplies animator tests with a world that already holds `boy.glb`. A test hands its machine text
 * to `MakeAnimator`, moves time on with `Run` in frames of 0.1 s, then reads what the `Listener`
 * on the same object has heard.
 */
namespace Engine.Tests;

/// <summary>A test world with a small figure in it.</summary>
public abstract class FigureWorld : TestWorld
{
    protected const float Frame = 0.1f;

    protected FigureWorld() => SmallFigure.Write(PathOf("boy.glb"));

    protected void Run(int frames) => Step(frames, Frame);

    /// <summary>
    /// The file must be written before `test` is loaded. A machine with faults leaves `Machine`
    /// null, which callers may assert.
    /// </summary>
    protected Animator MakeAnimator(string machine, string? figure = null)
    {
        Write("test.machine.xml", machine);
        var place = new SceneObject("actor");
        if (figure != null)
            place.Add<Figure>().Model = World.Assets.Load<FigureModel>(figure);
        var animator = place.Add<Animator>();
        place.Add<Listener>();
        animator.Machine = World.Assets.Load<AnimatorMachine>("test");
        return animator;
    }

    public sealed class Listener : Component
    {
        public List<string> Heard { get; } = [];

        public void SetAnimationEvent(string text) => Heard.Add(text);

        public void OnClosed() => Heard.Add("closed");
    }
}

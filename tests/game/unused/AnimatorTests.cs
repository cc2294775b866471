/*
 * Checks the animators by stepping a world and reading the samples or the objects they change.
 * Glow stands for the shared base class and records its samples, while the other tests look at a
 * material's colour and at the text shown during saving.
 */
using Engine;

namespace Tuppets.App.Tests;

public sealed class AnimatorTests : IDisposable
{
    private readonly Session _session = new();

    public void Dispose() => _session.Dispose();

    /// <summary>
    /// At 5 seconds, a loop of 2 is at 1, half of its length, and the timer is wrapped to 1. Ping
    /// is on its way back at 3 of 2, so the sample is 0.5 and the timer stays. Once stops at 1, and
    /// a duration of 0 gives 0 instead of a division. The frame's 0.25 is added after sampling.
    /// </summary>
    [Theory]
    [InlineData(AnimationType.Loop, 2, 5, 0.5f, 1)]
    [InlineData(AnimationType.Ping, 2, 3, 0.5f, 3)]
    [InlineData(AnimationType.Once, 2, 5, 1, 5)]
    [InlineData(AnimationType.Loop, 0, 5, 0, 5)]
    public void An_animator_finds_its_place_on_the_curve(AnimationType type, float duration, float timer, float sample, float newTimer)
    {
        var animator = new SceneObject("glow").Add<Glow>();
        (animator.TypeOfAnimation, animator.Duration, animator.CurrentTimer) = (type, duration, timer);
        _session.World.Step(0.25f);
        Assert.Equal((sample, newTimer + 0.25f), (animator.Samples[^1], animator.CurrentTimer));
    }

    [Fact]
    public void An_animation_ends_once()
    {
        var animator = new SceneObject("glow").Add<Glow>();
        animator.TypeOfAnimation = AnimationType.Once;
        var ends = 0;
        animator.EventAnimationFinished += () => ends++;
        for (var i = 0; i < 8; i++)
            _session.World.Step(0.25f);
        // Eight steps give nine samples because one is taken at the start, before the first step.
        // The end is sampled again in later frames, but the event is raised once.
        Assert.Equal([0, 0, 0.25f, 0.5f, 0.75f, 1, 1, 1, 1], animator.Samples);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_colour_glides_on_a_material_of_its_own()
    {
        var shared = new Material { Color = Color.White };
        var view = new SceneObject("stone").Add<MeshView>();
        view.Material = shared;
        // Switched off until the animator has its values. The timer at 0.5 gives half of the end
        // colour, (100, 50, 0), and the shared material stays white because the view gets a
        // material of its own.
        view.Object.SetActive(false);
        var animator = view.Object.Add<MaterialColorAnimator>();
        (animator.Value, animator.StartValue, animator.EndValue, animator.CurrentTimer) = ("_Color", Color.Black, new Color(200, 100, 0), 0.5f);
        view.Object.SetActive(true);
        _session.World.Step(0.1f);
        Assert.Equal((new Color(100, 50, 0), Color.White), (view.Material!.Color, shared.Color));
        Assert.False(animator.UsesSharedMaterial);
    }

    [Fact]
    public void The_player_sees_that_the_game_is_saving()
    {
        var display = new SceneObject("saving").Add<BatchPendingDisplay>();
        display.ShowPendingBathces = true;
        display.TxtSaving = new SceneObject("text").Add<Label>();
        _session.World.Step(0.1f);
        _session.Bus.Publish(new PendingBatchMessage(this, false));
        Assert.False(display.TxtSaving.Object.ActiveSelf);
        _session.Bus.Publish(new PendingBatchMessage(this, true));
        Assert.True(display.TxtSaving.Object.ActiveSelf);
    }

    public sealed class Glow : BaseAnimator
    {
        public List<float> Samples = [];

        protected override void Sample(float sample) => Samples.Add(sample);
    }
}

/*
 * Checks how many particles an emitter has alive, where they are and when it counts as playing.
 * Each test describes a ParticleRecipe, puts it on a scene object through Make or by hand, and
 * lets the world run in steps of 0.1 seconds. Expected counts follow from rate, bursts, duration
 * and life, so changing the step length changes the numbers.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class ParticleTests : IDisposable
{
    /// <summary>
    /// The fixed seed makes runs repeat.
    /// </summary>
    private readonly World _world = new(new WorldSettings { Seed = 1 });

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Gives_bursts_and_a_steady_stream_for_its_duration()
    {
        // After one step there are 3 from the burst and 1 from the stream. After 5 steps it is 3 +
        // 5 + 2 = 10, and after the full second 3 + 10 + 2 = 15. The last are born at 1 second and
        // live for 5, so at 6.5 seconds the emitter is done.
        var emitter = Make(new ParticleRecipe { Duration = 1, Rate = 10, Bursts = [new(0, 3), new(0.45f, 2)], Life = new(5, 5) });
        Run(1);
        Assert.Equal(4, emitter.Living.Count);
        Run(4);
        Assert.Equal(10, emitter.Living.Count);
        Run(20);
        Assert.Equal(15, emitter.Living.Count);
        Assert.True(emitter.IsPlaying);
        Run(40);
        Assert.False(emitter.IsPlaying);
    }

    [Fact]
    public void Loops_until_it_is_stopped_and_never_exceeds_its_limit()
    {
        // 100 a second living 0.3 seconds would be 30 at a time, so the limit of 20 is what holds
        // the count.
        var emitter = Make(new ParticleRecipe { Duration = 0.5f, Loops = true, Rate = 100, Most = 20, Life = new(0.3f, 0.3f) });
        Run(30);
        Assert.Equal(20, emitter.Living.Count);
        emitter.Stop();
        // Stop ends the stream only. The emitter plays on until its living particles are gone,
        // which 0.4 seconds outlast.
        Assert.True(emitter.IsPlaying);
        Run(4);
        Assert.False(emitter.IsPlaying);
    }

    [Fact]
    public void Bursts_come_in_each_round()
    {
        // 20 steps are 2 seconds, or 8 rounds with two bursts of one. A round does not end on a
        // step, so a burst must not be lost or doubled where one step spans two rounds.
        var emitter = Make(new ParticleRecipe { Duration = 0.25f, Loops = true, Bursts = [new(0, 1), new(0.1f, 1)], Life = new(9, 9) });
        Run(20);
        Assert.Equal(16, emitter.Living.Count);
    }

    [Fact]
    public void Particles_stay_in_the_world_or_follow_their_object()
    {
        var recipe = new ParticleRecipe { Bursts = [new(0, 1)], Life = new(9, 9), Speed = new(1, 1), Growth = new Curve((0, 1), (1, 0)) };
        var free = Make(recipe);
        var bound = Make(new ParticleRecipe { Bursts = [new(0, 1)], Life = new(9, 9), Follows = true });
        Run(1);
        free.Object.Position = bound.Object.Position = new Vector3(5, 0, 0);
        Run(10);
        // The particle is born in the first step and rises for the 10 after it. Moving the object
        // by 5 leaves it behind, while the bound one goes along.
        Assert.Equal(new Vector3(0, 1, 0), Round(free.Living[0].Position));
        // After 1 of 9 seconds the growth is at 8/9, and 0.2 * 8/9 is about 0.178.
        Assert.InRange(free.Living[0].Size.X, 0.17f, 0.19f);
        Assert.Equal(new Vector3(5, 0, 0), bound.ToWorld(bound.Living[0].Position));
    }

    [Fact]
    public void Playing_one_plays_all_below_and_switching_off_clears_them()
    {
        var parent = Make(new ParticleRecipe { Bursts = [new(0, 1)], Life = new(9, 9) }, false);
        var child = Make(new ParticleRecipe { Bursts = [new(0, 2)], Life = new(9, 9) }, false);
        child.Object.SetParent(parent.Object);
        // Neither plays at start, so these steps must leave both silent until Play is called on
        // the parent.
        Run(2);
        Assert.False(parent.IsPlaying || child.IsPlaying);
        parent.Play();
        Run(2);
        Assert.Equal((1, 2), (parent.Living.Count, child.Living.Count));
        parent.Object.SetActive(false);
        Assert.Equal((0, 0), (parent.Living.Count, child.Living.Count));
    }

    [Fact]
    public void On_the_interface_particles_are_counted_from_their_object()
    {
        var place = new SceneObject("widget") { Rect = new UiRect() };
        place.LocalPosition = new Vector3(300, 200, 0);
        var emitter = place.Add<Particles>();
        emitter.Scale = 50;
        emitter.Recipe = new ParticleRecipe { Bursts = [new(0, 1)], Life = new(9, 9), Speed = new(1, 1) };
        emitter.Play();
        Run(11);
        // One second at speed 1 is 50 at this scale. The object's own place of (300, 200) is not
        // part of the position, unlike for free particles in the world.
        Assert.Equal(new Vector3(0, 50, 0), Round(emitter.Living[0].Position));
        Assert.Equal(10, emitter.Living[0].Size.X, 3);
        // The test never adds this component; it comes with the particles on an object that has a
        // Rect.
        Assert.NotNull(place.Get<ParticleGraphic>());
    }

    /// <summary>
    /// Many small steps add up with float errors, which an exact comparison of vectors would not
    /// forgive.
    /// </summary>
    private static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 2), MathF.Round(v.Y, 2), MathF.Round(v.Z, 2));

    private static Particles Make(ParticleRecipe recipe, bool playsAtStart = true)
    {
        var place = new SceneObject("effect");
        // An active object could start playing as soon as the component is added, before it has
        // its recipe. So it is switched on last.
        place.SetActive(false);
        var emitter = place.Add<Particles>();
        emitter.Recipe = recipe;
        emitter.PlaysAtStart = playsAtStart;
        place.SetActive(true);
        return emitter;
    }

    private void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            _world.Step(0.1f);
    }
}

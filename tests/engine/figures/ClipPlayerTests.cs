/*
 * Checks that a ClipPlayer moves its object along the curves of a clip, calls listeners at the
 * marked moments and ends by itself. Clips are written as XML, loaded as assets and found by name
 * in Clips. Run advances the world by 0.1 seconds a step, so a clip of 0.2 seconds is half done
 * after one step.
 */
namespace Engine.Tests;

public sealed class ClipPlayerTests : FigureWorld
{
    [Fact]
    public void Clips_change_their_object_and_tell_their_moments()
    {
        Write("pop.clip.xml", """<clip><track change="scale" curve="0 1, 0.2 2"/><event at="0.2" call="OnClosed"/></clip>""");
        Write("sink.clip.xml", """<clip><track change="scale" curve="0 2, 0.2 1"/><track change="turn" curve="0 0, 0.2 90"/></clip>""");
        var player = new SceneObject("slot").Add<ClipPlayer>();
        var heard = player.Object.Add<Listener>().Heard;
        player.Clips = [World.Assets.Load<Clip>("pop")!, World.Assets.Load<Clip>("sink")!];
        player.Play("pop");
        Run(1);
        // Half way from 1 to 2.
        Assert.Equal(1.5f, player.Object.LocalScale.X, 3);
        Run(1);
        Assert.Equal(["closed"], heard);
        player.Play("sink");
        Run(1);
        Assert.Equal(1.5f, player.Object.LocalScale.X, 3);
        Assert.Equal(45, player.Object.Turn, 3);
        Run(1);
        Assert.False(player.IsPlaying);
        // The end values stay on the object after the clip is over.
        Assert.Equal(90, player.Object.Turn, 3);
        player.Play("pop");
        player.Stop();
        Run(3);
        // The sink clip left the scale at 1. Stopped before a step, the second pop neither changes
        // it nor tells its moment again.
        Assert.Equal(1, player.Object.LocalScale.X, 3);
        Assert.Single(heard);
        player.Play("nothing");
        Assert.Single(Lines);
    }
}

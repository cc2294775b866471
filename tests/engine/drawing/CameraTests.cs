/*
 * Checks how cameras turn points into rays and back, how copies and render targets behave, and
 * which colliders a ray meets. Each test gets its own TestWorld, and the objects it makes are then
 * found in that world's systems. Look and Box build the small scenes, whose sizes are chosen so
 * that the results can be worked out by hand.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class CameraTests : IDisposable
{
    private readonly TestWorld _test = new();

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_point_is_seen_where_its_ray_starts(bool orthographic)
    {
        var camera = Look(new Vector3(3, 20, -25), new Vector3(5, 0, 2));
        camera.Orthographic = orthographic;
        Assert.Equal(1280 / 720f, camera.Aspect, 4);

        // Each point goes there and back: from the picture along its ray to the ground, and from
        // there into the picture again. Two points off the middle are needed, as the middle alone
        // would hide a wrong scale or a flipped axis.
        foreach (var point in new[] { new Vector2(0.5f, 0.5f), new Vector2(0.1f, 0.2f), new Vector2(0.9f, 0.7f) })
        {
            var ground = camera.ViewportPointToRay(point).OnLevel()!.Value;
            var seen = camera.WorldToViewport(ground);
            Assert.Equal(point.X, seen.X, 3);
            Assert.Equal(point.Y, seen.Y, 3);
            Assert.True(seen.Z > 0);
        }
    }

    [Fact]
    public void Right_is_right_and_far_is_up_in_the_picture()
    {
        var camera = Look(new Vector3(0, 20, -20), Vector3.Zero);
        var middle = camera.WorldToScreen(Vector3.Zero);
        // Half of 1280 by 720. Y grows upwards here, so the farther point below has the larger
        // one.
        Assert.Equal(640, middle.X, 1);
        Assert.Equal(360, middle.Y, 1);
        Assert.True(camera.WorldToScreen(new Vector3(1, 0, 0)).X > middle.X);
        Assert.True(camera.WorldToScreen(new Vector3(0, 0, 1)).Y > middle.Y);
        // Behind the camera, too, and far outside.
        var behind = camera.WorldToViewport(new Vector3(-30, 0, -90));
        // Seen from the camera the point is at (-30, -20, -70), and along the view (0, -1, 1)/√2
        // that is about 35 behind. Dividing by this negative depth alone would mirror it to the
        // upper right, but it has to stay at the lower left.
        Assert.True(behind is { X: < 0, Y: < 0, Z: < 0 }, $"{behind}");
    }

    [Fact]
    public void Copies_look_alike_and_targets_set_the_shape()
    {
        var camera = Look(new Vector3(0, 5, -5), Vector3.Zero);
        camera.Layers = "UI3D, Effects";
        camera.Target = new RenderPicture(100, 200);
        // The target of 100 by 200 decides, not the screen of 1280 by 720.
        Assert.Equal(0.5f, camera.Aspect);
        // The only camera draws into a picture, so there is no main one for the screen.
        Assert.Null(_test.World.System<Cameras>().Main);

        var copy = Things.Copy(camera);
        // The copy gets a picture of its own with the same size. The first camera has to keep its
        // own target.
        copy.Target = copy.Target!.Twin();
        Assert.True(copy.Shows("Effects"));
        Assert.False(copy.Shows("Default"));
        Assert.Equal(200, copy.Height);
        Assert.NotSame(camera.Target, copy.Target);
        copy.Enabled = false;
        // Of the two cameras only the enabled one is still listed.
        Assert.Single(_test.World.System<Cameras>().All);
    }

    [Fact]
    public void Rays_find_colliders_in_their_order()
    {
        // The middle ray falls at 45 degrees, so on it y = -z until it meets the ground at the
        // origin. At z = -3 it is 3 high and passes over "near", whose top is at 0.5.
        var camera = Look(new Vector3(0, 20, -20), Vector3.Zero);
        new SceneObject("ground").Add<GroundCollider>();
        var near = Box("near", new Vector3(0, 0, -3), 0);
        var turned = Box("turned", new Vector3(0, 0, 0.9f), 45);
        var straight = Box("aside", new Vector3(2.2f, 0, 0), 0);
        // Scaled to 2 and turned by 45 degrees, the box reaches √2 from its middle, from z = 0.9
        // to about -0.51, and is met above the ground. Unscaled it would begin at z = 0.19, where
        // the ray is already below the ground, and the order would change.
        turned.Object.LocalScale = new Vector3(2, 1, 2);

        var hits = _test.World.System<Colliders>().Hits(camera.ViewportPointToRay(new Vector2(0.5f)));
        Assert.Equal(["turned", "ground"], hits.Select(hit => hit.Object.Name));
        Assert.Equal(0, hits[1].Position.Length(), 3);
        // Now the ray goes through the middle of the box, at y = 3 and z = -3. It has to be found
        // at its new place, and before the others.
        near.Object.Position = new Vector3(0, 3, -3);
        Assert.Equal("near", Names(camera)[0]);
        near.Object.SetActive(false);
        Assert.DoesNotContain("near", Names(camera));
        // Its middle at 2.2 plus half its size; its near side at 1.7 is why the ray at x = 0
        // misses it.
        Assert.Equal(2.7f, straight.Bounds.Max.X, 3);
    }

    /// <summary>
    /// Asks anew on each call, so that moves and switched-off objects between two calls show.
    /// </summary>
    private List<string> Names(Camera camera) =>
        [.. _test.World.System<Colliders>().Hits(camera.ViewportPointToRay(new Vector2(0.5f))).Select(hit => hit.Object.Name)];

    private static BoxCollider Box(string name, Vector3 position, float turn)
    {
        var box = new SceneObject(name) { Position = position, Turn = turn }.Add<BoxCollider>();
        box.Size = Vector3.One;
        return box;
    }

    /// <summary>
    /// The position has to be set before LookAt, which turns the object from where it stands.
    /// </summary>
    private static Camera Look(Vector3 from, Vector3 at)
    {
        var eye = new SceneObject("eye") { Position = from };
        eye.LookAt(at);
        return eye.Add<Camera>();
    }
}

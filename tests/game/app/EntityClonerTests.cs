using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.App.Tests;

public sealed class EntityClonerTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Figures_and_cameras_are_copied_for_previews()
    {
        var original = new SceneObject("camera").Add<Camera>();
        original.Target = new RenderPicture(30, 20) { Name = "template" };
        var camera = EntityCloner.Clone("ann", original, Vector3.UnitY, Quaternion.Identity);
        Assert.Equal((false, "ann", "ann", 30, Vector3.UnitY), (camera.Enabled, camera.Name, camera.Target!.Name, camera.Width, camera.Object.Position));
        // The copy draws into a picture of its own, of the same width but named after the copy, so
        // the template stays untouched.
        Assert.NotSame(original.Target, camera.Target);

        var figure = new SceneObject("figure");
        new SceneObject("head", figure).Add<Head>();
        var entity = new GameEntity { Renderer = new Renderer { PrefabInstance = figure } };
        var copy = EntityCloner.Clone("ann", entity, Vector3.UnitX, Quaternion.Identity)!;
        Assert.Equal((Vector3.UnitX, "UI3D"), (copy.Position, copy.Find("head")!.Layer));
        // The head is told of the figure at the root of the copied tree, not of its own original.
        Assert.Same(figure, copy.GetBelow<Head>()!.Original);
        // Without a renderer there is no figure to copy, and the result is null.
        Assert.Null(EntityCloner.Clone("ann", new GameEntity(), Vector3.Zero, Quaternion.Identity));

        camera.StartRoutine(EntityCloner.EnableCameraDelayed(camera));
        // Starting the routine isn't enough; the camera is enabled during the next world step.
        Assert.False(camera.Enabled);
        _world.Step(1 / 30f);
        Assert.True(camera.Enabled);
    }

    public sealed class Head : Component, IMindsBeingCloned
    {
        public SceneObject? Original { get; private set; }

        public void OnCloned(SceneObject original) => Original = original;
    }

    private sealed class Renderer : IRenderModule, IHasPrefabInstance
    {
        public SceneObject? PrefabInstance { get; init; }

        public string SpriteName { get; set; } = "";

        public string Layer { get; set; } = "";

        public string State { get; set; } = "";

        public GameEntity Owner { get; set; } = null!;

        public bool HasState(string state) => false;
    }
}

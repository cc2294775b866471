/*
 * Sets up a park with camera, ground and boxes for entities, and plays the player's finger on it.
 * The constructor wires camera, input and overlay under an inactive root, switches it on and runs
 * a first frame. Tests add entities, turn places into pixels with PixelOf, and press, move and
 * lift through InputState, where each of these calls runs a frame so that the world sees the
 * change. A cell's y runs along negative z throughout. Errors in the log make Dispose fail the
 * test.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park.Tests;

namespace Tuppets.View.Tests;

/// <summary>
/// The player's own park under the player's hand: camera, ground and things as large as the cells they cover. Cells up to 199
/// are open. Input goes in where the window puts it.
/// </summary>
public sealed class HandPark : IDisposable
{
    public const float FrameSeconds = 1 / 30f;

    private readonly SceneObject _root;
    /// <summary>
    /// A unit cube that starts at the corner of a cell and runs to 1 in x and to -1 in z. Scaled by
    /// width and height it covers just the entity's cells: at 98, 98 with 4 by 4 it spans x 98 to
    /// 102 and z -98 to -102.
    /// </summary>
    private readonly Mesh _box = new()
    {
        Vertices = [new(0, 0, 0), new(1, 0, 0), new(1, 0, -1), new(0, 0, -1), new(0, 1, 0), new(1, 1, 0), new(1, 1, -1), new(0, 1, -1)],
        Triangles = [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7, 0, 1, 5, 0, 5, 4, 3, 2, 6, 3, 6, 7, 0, 3, 7, 0, 7, 4, 1, 2, 6, 1, 6, 5],
    };

    public HandPark(int width = 1280, int height = 720)
    {
        Own = new OwnPark(new WorldSettings { Seed = 1, ScreenWidth = width, ScreenHeight = height, Assemblies = [typeof(ParkInputComponent).Assembly] });
        Own.Territory.Add("Level01", 0, 0, 200, 200);
        Own.Own.PathNetwork.Init();
        Services.RegisterInstance<IInputManager>(null, Input);
        World.Log.Written += (text, stack, kind) =>
        {
            if (kind is LogKind.Error or LogKind.Exception)
                Faults.Add(text + stack);
        };
        _root = new SceneObject("Park");
        // Inactive while it is put together, so that no component starts before the camera and its
        // zoom are connected.
        _root.SetActive(false);
        Hand = _root.Add<ParkInputComponent>();
        // The middle of cell 100, 100. Tests compare with this starting place.
        View = new SceneObject("view", _root) { LocalPosition = new Vector3(100.5f, 0, -100.5f) };
        // The camera looks at the view's own place on the ground: at 42 degrees downwards, 34.04
        // back needs a height of 34.04 * tan 42° = 30.65. The middle of the screen therefore shows
        // where the view stands.
        var eye = new SceneObject("camera", View) { LocalPosition = new Vector3(0, 30.65f, -34.04f), LocalRotation = Angles.FromEuler(42, 0, 0) };
        Camera = eye.Add<Camera>();
        Camera.FieldOfView = 50;
        Zoom = eye.Add<CameraComponent>();
        (Zoom.mainCamera, Hand.CameraComponent) = (Camera, Zoom);
        Cells = new SceneObject("cells", _root).Add<CellOverlayRenderComponent>();
        _root.SetActive(true);
        Fingers = World.System<InputState>();
        Fingers.MoveMouse(new Vector2(5));
        Step();
    }

    public OwnPark Own { get; }

    public World World => Own.Session.World;

    public IMessageBus Bus => Own.Session.Bus;

    public ServiceManager Services => Own.Session.Services;

    public InputManager Input { get; } = new();

    public ParkInputComponent Hand { get; }

    public SceneObject View { get; }

    public Camera Camera { get; }

    public CameraComponent Zoom { get; }

    public CellOverlayRenderComponent Cells { get; }

    public InputState Fingers { get; }

    public List<string> Faults { get; } = [];

    /// <summary>Everything of a kind that is published from now on.</summary>
    public List<T> Listen<T>()
        where T : class, IMessage
    {
        // The list keeps growing while the test runs; what was published before the call is
        // missing from it.
        var heard = new List<T>();
        _ = Bus.Subscribe<T>(heard.Add);
        return heard;
    }

    public GameEntity Add(int x, int y, int width = 1, int height = 1, params object[] modules) =>
        Add(x, y, width, height, entity => Array.ForEach(modules, entity.AddModule));

    /// <summary>
    /// The modules come from a callback because some, such as EmployeeDataProvider, need the entity
    /// in their constructor. They are added after the spatial module is set and before the entity
    /// enters the park. No frame runs here; the next input or Step brings it.
    /// </summary>
    public GameEntity Add(int x, int y, int width, int height, Action<GameEntity> addModules)
    {
        var entity = new GameEntity { Renderer = new MeshRenderModule(Bus) { SpriteName = "thing", Layer = SilentEntityManager.LAYER_GAME_OBJECT } };
        entity.Spatial = new SpatialModule(entity);
        entity.Spatial.Init(x, y, new CellSet(0, 0, width, height, 0, 1), 0);
        addModules(entity);
        entity.CurrentState = GameEntityState.Default;
        Own.Own.EntityManager.AddEntity(entity);
        var shown = new SceneObject("thing", _root) { LocalPosition = new Vector3(x, 0, -y), LocalScale = new Vector3(width, 1, height) };
        shown.Add<GameEntityComponent>().GameEntity = entity;
        shown.Add<MeshView>().Mesh = _box;
        shown.Add<FollowsEntity>();
        return entity;
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            World.Step(FrameSeconds);
    }

    public Vector2 PixelOf(Vector3 place)
    {
        var pixel = Camera.WorldToScreen(place);
        return new Vector2(pixel.X, pixel.Y);
    }

    /// <summary>The middle of the cell on the ground.</summary>
    public Vector2 PixelOf(int x, int y) => PixelOf(new Vector3(x + 0.5f, 0, -y - 0.5f));

    /// <summary>
    /// Throws if the ray through the pixel gives no point on the level.
    /// </summary>
    public Vector3 GroundAt(Vector2 pixel) => Camera.ScreenPointToRay(pixel).OnLevel()!.Value;

    public void Press(Vector2 pixel)
    {
        Fingers.MoveMouse(pixel);
        Fingers.SetButton(0, true);
        Step();
    }

    public void MoveTo(Vector2 pixel)
    {
        Fingers.MoveMouse(pixel);
        Step();
    }

    public void Lift()
    {
        Fingers.SetButton(0, false);
        Step();
    }

    public void Tap(Vector2 pixel)
    {
        Press(pixel);
        Lift();
    }

    /// <summary>Holds it until the press counts as long. The finger stays down.</summary>
    public void Hold(Vector2 pixel)
    {
        // Together with the frame of the press this makes 16 frames, a little over half a second.
        Press(pixel);
        Step(15);
    }

    public void Dispose()
    {
        Own.Dispose();
        // Checked after the park is gone, so that errors logged while it shuts down count too.
        Assert.Empty(Faults);
    }

    private sealed class FollowsEntity : Component
    {
        /// <summary>
        /// Keeps the box on its entity when that moves, after the frame's ordinary updates. Without
        /// an entity or a spatial module the box stays where it is.
        /// </summary>
        protected override void LateUpdate()
        {
            if (Get<GameEntityComponent>()?.GameEntity?.Spatial is { } spatial)
                Object.LocalPosition = new Vector3(spatial.X, 0, -spatial.Y);
        }
    }
}

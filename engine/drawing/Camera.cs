using System.Numerics;

namespace Engine;

/// <summary>
/// Looks along its object's forward direction. Several can be switched on at once: those with a target draw into it,
/// the others onto the screen, in the order of their depth. Points on the screen are counted from its lower left corner.
/// </summary>
public sealed class Camera : Component
{
    // A place behind the camera would be mirrored by its own depth.
    private const float LeastDepth = 0.1f;

    private string _layers = "Default";
    private HashSet<string>? _shown = ["Default"];

    /// <summary>From the lower to the upper edge, in degrees.</summary>
    public float FieldOfView { get; set; } = 30;

    public bool Orthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera sees, in units of the world.</summary>
    public float OrthographicSize { get; set; } = 10;

    public float Near { get; set; } = 1;

    public float Far { get; set; } = 250;

    /// <summary>Cameras of a lower depth draw first.</summary>
    public int Depth { get; set; }

    /// <summary>What lies behind everything. Without alpha, a camera onto the screen leaves what is there.</summary>
    public Color Background { get; set; } = Color.Clear;

    /// <summary>The picture it draws into; none: the screen.</summary>
    public RenderPicture? Target { get; set; }

    /// <summary>Names of the layers that it shows, separated by commas; "*" for all.</summary>
    public string Layers
    {
        get => _layers;
        set
        {
            _layers = value;
            _shown = value == "*" ? null : [.. value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)];
        }
    }

    public int Width => Target?.Width ?? World.System<Screen>().Width;

    public int Height => Target?.Height ?? World.System<Screen>().Height;

    /// <summary>Width through height.</summary>
    public float Aspect => Width / (float)Height;

    /// <summary>From the world to the picture, where x, y and depth reach from -w to w.</summary>
    public Matrix4x4 Matrix => Axes.View(Object.Position, Object.Rotation) *
        (Orthographic ? Axes.Parallel(OrthographicSize, Aspect, Near, Far) : Axes.Perspective(FieldOfView, Aspect, Near, Far));

    public bool Shows(string layer) => _shown?.Contains(layer) ?? true;

    /// <summary>The line that a point of the picture stands for, both parts from 0 to 1.</summary>
    public Ray ViewportPointToRay(Vector2 point)
    {
        var rotation = Object.Rotation;
        var aside = ((point * 2) - Vector2.One) * new Vector2(Aspect, 1);
        if (Orthographic)
            return new Ray(Object.Position + Vector3.Transform(new Vector3(aside * OrthographicSize, 0), rotation), Object.Forward);
        var steep = MathF.Tan(FieldOfView * Angles.ToRadians / 2);
        return new Ray(Object.Position, Vector3.Normalize(Vector3.Transform(new Vector3(aside * steep, 1), rotation)));
    }

    public Ray ScreenPointToRay(Vector2 point) => ViewportPointToRay(point / new Vector2(Width, Height));

    /// <summary>Where a place in the world is seen: x and y from 0 to 1 within the picture, and how far it lies ahead; behind the camera that is negative, and the place lies far outside on its own side.</summary>
    public Vector3 WorldToViewport(Vector3 position)
    {
        var clip = Vector4.Transform(new Vector4(position, 1), Matrix);
        var ahead = Vector3.Dot(position - Object.Position, Object.Forward);
        var w = MathF.Max(clip.W, LeastDepth);
        return new Vector3((clip.X / w * 0.5f) + 0.5f, (clip.Y / w * 0.5f) + 0.5f, ahead);
    }

    public Vector3 WorldToScreen(Vector3 position) => WorldToViewport(position) * new Vector3(Width, Height, 1);

    protected override void OnEnable() => World.System<Cameras>().Add(this);

    protected override void OnDisable() => World.System<Cameras>().Remove(this);
}

using System.Numerics;

namespace Engine;

/// <summary>One camera's picture while it is being drawn. All places are in the game's axes.</summary>
public sealed class CameraView
{
    private readonly Camera _camera;

    internal CameraView(Camera camera)
    {
        _camera = camera;
        Matrix = camera.Matrix;
        Position = camera.Object.Position;
        Rotation = camera.Object.Rotation;
        Width = camera.Width;
        Height = camera.Height;
        IsOnScreen = camera.Target is null;
        var middle = camera.ViewportPointToRay(new Vector2(0.5f));
        Focus = middle.DistanceToLevel() ?? camera.Far;
    }

    /// <summary>From the world to the picture, for row vectors. <see cref="Axes.ForGpu"/> makes it a shader's value.</summary>
    public Matrix4x4 Matrix { get; }

    public Vector3 Position { get; }

    public Quaternion Rotation { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>What is being drawn into, for those who draw elsewhere in between.</summary>
    internal uint Target { get; init; }

    internal int TargetWidth { get; init; }

    internal int TargetHeight { get; init; }

    /// <summary>The processor draws, and its threads begin only when they are told to.</summary>
    internal bool IsSoftware { get; init; }

    /// <summary>What the interface will cover.</summary>
    internal Blind Hidden { get; init; }

    /// <summary>False for pictures in windows, such as portraits.</summary>
    public bool IsOnScreen { get; }

    /// <summary>How far away the ground in the middle of the picture is.</summary>
    public float Focus { get; }

    /// <summary>Points of the picture that a length of 1 takes up at that place.</summary>
    public float PointsPerUnit(Vector3 position) => _camera.Orthographic
        ? Height / (2 * _camera.OrthographicSize)
        : Height / (2 * MathF.Tan(_camera.FieldOfView * Angles.ToRadians / 2) * MathF.Max(0.1f, Vector3.Dot(position - Position, Vector3.Transform(Vector3.UnitZ, Rotation))));

    public bool Shows(SceneObject thing) => _camera.Shows(thing.Layer);

    public bool Shows(string layer) => _camera.Shows(layer);

    /// <summary>The line through a point of the picture, both parts from 0 to 1.</summary>
    public Ray RayThrough(Vector2 point) => _camera.ViewportPointToRay(point);

    /// <summary>Whether some of the box may be in the picture.</summary>
    public bool Sees(Bounds box)
    {
        if (box.IsEmpty)
            return false;
        int left = 0, right = 0, below = 0, above = 0, behind = 0;
        for (var i = 0; i < 8; i++)
        {
            var p = Vector4.Transform(new Vector4(box.Corner(i), 1), Matrix);
            left += p.X < -p.W ? 1 : 0;
            right += p.X > p.W ? 1 : 0;
            below += p.Y < -p.W ? 1 : 0;
            above += p.Y > p.W ? 1 : 0;
            behind += p.Z < -p.W ? 1 : 0;
        }
        return left < 8 && right < 8 && below < 8 && above < 8 && behind < 8;
    }

    /// <summary>Whether the interface will cover all of the box, even while the wind sways it.</summary>
    internal bool Hides(Bounds box) => Hidden.Hides(box.Grown(0.2f), Matrix);

    /// <summary>The same for something that brings its own shadow.</summary>
    internal bool HidesWithShadow(Bounds box) => Hides(box.Grown(MathF.Max(box.Size.Y, box.Max.Y) * MathF.Max(1, Light.ShadowSlope.Length())));

    /// <summary>Lets the software renderer's threads fill what is placed so far, while this thread places more.</summary>
    internal void Flush()
    {
        if (IsSoftware)
            Gl.Flush();
    }
}

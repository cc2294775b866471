using System.Numerics;

namespace Engine;

/// <summary>A ribbon that its object draws behind itself.</summary>
public sealed class Trail : Component
{
    private const float Spacing = 0.12f;

    private readonly List<(Vector3 Place, double Time)> _points = [];

    /// <summary>Whether it grows; what is there fades in any case.</summary>
    public bool Emits { get; set; } = true;

    /// <summary>How long each piece is seen.</summary>
    public float Seconds { get; set; } = 0.6f;

    public float Width { get; set; } = 0.3f;

    /// <summary>From the object to the end.</summary>
    public Gradient Fade { get; set; } = Gradient.Parse("0 #ffffffc0, 1 #ffffff00");

    public float Shine { get; set; } = 0.5f;

    /// <summary>The newest one first, with its age from 0 to 1.</summary>
    internal IEnumerable<(Vector3 Place, float Age)> Points
    {
        get
        {
            for (var i = _points.Count - 1; i >= 0; i--)
                yield return (_points[i].Place, (float)((World.Time.Now - _points[i].Time) / Seconds));
        }
    }

    internal void Step()
    {
        var now = World.Time.Now;
        _points.RemoveAll(point => now - point.Time >= Seconds);
        if (!Emits || !IsActiveAndEnabled)
            return;
        var place = Object.Position;
        // The last point stays with the object until it is far enough from the one before.
        if (_points.Count > 1 && Vector3.Distance(_points[^2].Place, place) < Spacing)
            _points.RemoveAt(_points.Count - 1);
        _points.Add((place, now));
    }

    protected override void Awake() => World.System<ParticlePainter>().Add(this);

    protected override void OnDisable() => _points.Clear();
}

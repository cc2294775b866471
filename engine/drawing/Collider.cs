using System.Numerics;

namespace Engine;

/// <summary>A shape that rays hit: what can be tapped in the world.</summary>
public abstract class Collider : Component
{
    /// <summary>How far along the ray it is hit, or null.</summary>
    public abstract float? Hit(Ray ray);

    protected override void OnEnable() => World.System<Colliders>().Add(this);

    protected override void OnDisable() => World.System<Colliders>().Remove(this);
}

/// <summary>A box in its object's space. Without a size it takes the bounds of what its object and those below show.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Center { get; set; }

    public Vector3 Size { get; set; }

    /// <summary>The upright box around it in the world.</summary>
    public Bounds Bounds => Size == Vector3.Zero ? Shown() : Bounds.Around(Center, Size).Moved(Object.WorldMatrix);

    public override float? Hit(Ray ray) => Size == Vector3.Zero ? ray.DistanceTo(Shown()) : ray.DistanceTo(Bounds.Around(Center, Size), Object.WorldMatrix);

    private Bounds Shown() => Object.AllBelow<Drawable>().Aggregate(Bounds.Empty, (bounds, shown) => bounds.With(shown.Bounds));
}

/// <summary>The endless level at its object's height: the ground.</summary>
public sealed class GroundCollider : Collider
{
    public override float? Hit(Ray ray) => ray.DistanceToLevel(Object.Position.Y);
}

public readonly record struct RayHit(Collider Collider, float Distance, Vector3 Position)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>All shapes that can be hit now.</summary>
public sealed class Colliders : WorldSystem
{
    private readonly List<Collider> _all = [];

    /// <summary>What the ray goes through, the nearest first. Layers separated by commas; "*" for all.</summary>
    public List<RayHit> Hits(Ray ray, string layers = "*")
    {
        var allowed = layers == "*" ? null : layers.Split(',', StringSplitOptions.TrimEntries);
        var hits = new List<RayHit>();
        foreach (var collider in _all)
        {
            if ((allowed is null || allowed.Contains(collider.Object.Layer)) && collider.Hit(ray) is { } distance)
                hits.Add(new RayHit(collider, distance, ray.At(distance)));
        }
        hits.Sort((a, b) => a.Distance.CompareTo(b.Distance));
        return hits;
    }

    internal void Add(Collider collider) => _all.Add(collider);

    internal void Remove(Collider collider) => _all.Remove(collider);
}

namespace Engine;

/// <summary>A component that shows something in the world: a model, a mesh, a figure. Its bounds are known without a window too.</summary>
public abstract class Drawable : Component
{
    /// <summary>The box around what it shows, in its object's own space.</summary>
    public abstract Bounds LocalBounds { get; }

    /// <summary>The upright box around it in the world.</summary>
    public Bounds Bounds => LocalBounds.Moved(Object.WorldMatrix);

    /// <summary>How far along the ray it is seen, or null.</summary>
    public virtual float? Hit(Ray ray) => ray.DistanceTo(LocalBounds, Object.WorldMatrix);
}

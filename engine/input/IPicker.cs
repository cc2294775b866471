using System.Numerics;

namespace Engine;

/// <summary>Finds what lies behind the interface at a point of the screen.</summary>
public interface IPicker
{
    /// <summary>All hits, the nearest first.</summary>
    List<PointerHit> Pick(Vector2 pixel);
}

/// <summary>Everything with a collider that the main camera sees there.</summary>
internal sealed class ColliderPicker(World world) : IPicker
{
    public List<PointerHit> Pick(Vector2 pixel)
    {
        if (world.System<Cameras>().Main is not { } camera)
            return [];
        var hits = world.System<Colliders>().Hits(camera.ScreenPointToRay(pixel), camera.Layers);
        return [.. hits.Select(hit => new PointerHit(hit.Object, hit.Position, hit.Distance))];
    }
}

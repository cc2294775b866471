using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>
/// Finds what the player points at in the park: what is seen there, not the boxes around it, and behind everything the
/// ground. A finger that just misses something slender still means it.
/// </summary>
internal sealed class ParkPicker(ParkInputComponent park) : IPicker
{
    // Points of a screen 720 high, and the most that counts as slender, in cells.
    private const float Reach = 9;
    private const float Slender = 1.4f;
    private const int Directions = 8;

    private static readonly IComparer<PointerHit> _nearestFirst = Comparer<PointerHit>.Create((a, b) => a.Distance.CompareTo(b.Distance));

    public List<PointerHit> Pick(Vector2 pixel)
    {
        if (park.CameraComponent?.mainCamera.Alive() is not { IsActiveAndEnabled: true } camera)
        {
            return [];
        }
        var seen = park.Object.AllBelow<GameEntityComponent>().SelectMany(entity => entity.Object.AllBelow<Drawable>())
            .Where(drawable => drawable.IsActiveAndEnabled && camera.Shows(drawable.Object.Layer)).ToList();
        var ray = camera.ScreenPointToRay(pixel);
        var hits = SeenOn(ray, seen);
        // Signs on the ground can be hit too. What belongs to an entity is found by its looks.
        foreach (var collider in park.Object.AllBelow<Collider>())
        {
            if (collider.IsActiveAndEnabled && collider.GetAbove<GameEntityComponent>() is null && collider.Hit(ray) is { } distance)
            {
                hits.Add(new PointerHit(collider.Object, ray.At(distance), distance, false));
            }
        }
        if (hits.Count == 0)
        {
            hits = FindNear(seen, camera, pixel);
        }
        hits.Sort(_nearestFirst);
        if (ray.DistanceToLevel() is { } ground)
        {
            hits.Add(new PointerHit(park.Object, ray.At(ground), ground, false));
        }
        return hits;
    }

    private static List<PointerHit> SeenOn(Ray ray, List<Drawable> seen)
    {
        var hits = new List<PointerHit>();
        foreach (var drawable in seen)
        {
            if (drawable.Hit(ray) is { } distance)
            {
                hits.Add(new PointerHit(drawable.Object, ray.At(distance), distance, false));
            }
        }
        return hits;
    }

    private static List<PointerHit> FindNear(List<Drawable> seen, Camera camera, Vector2 pixel)
    {
        seen.RemoveAll(drawable => drawable.Bounds.Size is var size && MathF.Max(size.X, size.Z) > Slender);
        for (var i = 0; i < Directions; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
            var aside = new Vector2(cos, sin) * Reach * camera.Height / Interface.Height;
            if (SeenOn(camera.ScreenPointToRay(pixel + aside), seen) is { Count: > 0 } hits)
            {
                return hits;
            }
        }
        return [];
    }
}

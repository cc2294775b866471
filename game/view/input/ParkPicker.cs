using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>
/// Finds what the player points at in the park: what is seen there, not the boxes around it, then whatever owns the ground,
/// and behind everything the ground itself. A finger that just misses something slender still means it.
/// </summary>
internal sealed class ParkPicker(ParkInputComponent park) : IPicker
{
    // Points of a screen 720 high, and the most that counts as slender, in cells.
    private const float Reach = 9;
    private const float Slender = 1.4f;
    private const int Directions = 8;

    // Animals are small and don't stay: whoever taps so near to one means it, not the ground beside it.
    private const float AnimalReach = 26;

    private static readonly IComparer<PointerHit> _nearestFirst = Comparer<PointerHit>.Create((a, b) => a.Distance.CompareTo(b.Distance));

    public List<PointerHit> Pick(Vector2 pixel)
    {
        if (park.CameraComponent?.mainCamera.Alive() is not { IsActiveAndEnabled: true } camera)
            return [];
        var entities = park.Object.AllBelow<GameEntityComponent>();
        var seen = entities.SelectMany(entity => entity.Object.AllBelow<Drawable>())
            .Where(drawable => drawable.IsActiveAndEnabled && camera.Shows(drawable.Object.Layer)).ToList();
        var ray = camera.ScreenPointToRay(pixel);
        var hits = SeenOn(ray, seen);
        // Signs on the ground can be hit too. What belongs to an entity is found by its looks.
        foreach (var collider in park.Object.AllBelow<Collider>())
        {
            if (collider.IsActiveAndEnabled && collider.GetAbove<GameEntityComponent>() is null && collider.Hit(ray) is { } distance)
                hits.Add(new PointerHit(collider.Object, ray.At(distance), distance, false));
        }
        var ground = ray.DistanceToLevel();
        if (hits.Count == 0 && ground is { } distanceToGround)
            hits = FindOwner(entities, ray.At(distanceToGround), distanceToGround);
        if (hits.Count == 0)
            hits = FindNear(seen, camera, pixel);
        // But what is being placed goes to the ground that was tapped.
        if (hits.Count == 0 && ServiceLocator.Get<IInputManager>().GetCurrentInputMode() is not IPlacementInputMode)
            hits = FindAnimal(entities, camera, pixel);
        hits.Sort(_nearestFirst);
        if (ground is { } behindAll)
            hits.Add(new PointerHit(park.Object, ray.At(behindAll), behindAll, false));
        return hits;
    }

    private static List<PointerHit> SeenOn(Ray ray, List<Drawable> seen)
    {
        var hits = new List<PointerHit>();
        foreach (var drawable in seen)
        {
            if (drawable.Hit(ray) is { } distance)
                hits.Add(new PointerHit(drawable.Object, ray.At(distance), distance, false));
        }
        return hits;
    }

    /// <summary>The bare ground between the parts of an object is the object's too.</summary>
    private static List<PointerHit> FindOwner(List<GameEntityComponent> entities, Vector3 place, float distance)
    {
        var cell = Cell.GetCell((int)MathF.Floor(place.X), (int)MathF.Floor(-place.Z), 0);
        var owner = entities.Find(shown => shown.GameEntity is { CurrentState: not GameEntityState.Hidden, Spatial: { } spatial } && spatial.Occupies(cell));
        return owner is null ? [] : [new PointerHit(owner.Object, place, distance, false)];
    }

    private static List<PointerHit> FindNear(List<Drawable> seen, Camera camera, Vector2 pixel)
    {
        seen.RemoveAll(drawable => drawable.Bounds.Size is var size && MathF.Max(size.X, size.Z) > Slender);
        for (var i = 0; i < Directions; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
            var aside = new Vector2(cos, sin) * Reach * camera.Height / Interface.Height;
            if (SeenOn(camera.ScreenPointToRay(pixel + aside), seen) is { Count: > 0 } hits)
                return hits;
        }
        return [];
    }

    private static List<PointerHit> FindAnimal(List<GameEntityComponent> entities, Camera camera, Vector2 pixel)
    {
        var (nearest, reach) = ((PointerHit?)null, AnimalReach * camera.Height / Interface.Height);
        foreach (var shown in entities)
        {
            if (shown.GameEntity is not { } entity || !entity.HasModule<AnimalDataProvider>() || entity.Body() is not { Position: var middle })
                continue;
            var place = camera.WorldToScreen(middle);
            if (Vector2.Distance(new Vector2(place.X, place.Y), pixel) is var away && away < reach)
                (nearest, reach) = (new PointerHit(shown.Object, middle, Vector3.Distance(middle, camera.Object.Position), false), away);
        }
        return nearest is { } found ? [found] : [];
    }
}

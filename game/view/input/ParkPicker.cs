using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.View;

/// <summary>
/// Finds what the player points at in the park: what is seen there, not the boxes around it, then whatever owns the ground,
/// and behind everything the ground itself. A finger that just misses something slender still means it.
/// </summary>
public sealed partial class ParkPicker(ParkInputComponent park) : IPicker
{
    // Points of a screen 720 high, and the most that counts as slender, in cells.
    private const float Reach = 9;
    private const float Slender = 1.4f;
    private const int Directions = 8;

    // Animals are small and don't stay, and trunks are thin: whoever taps so near to one means it, not the ground beside it.
    private const float WideReach = 30;

    // In cells.
    private const float GapReach = 1.8f;
    private const int GapSteps = 9;

    private static readonly IComparer<PointerHit> _nearestFirst = Comparer<PointerHit>.Create((a, b) => a.Distance.CompareTo(b.Distance));

    private static Vector3 MiddleOf(SceneObject shown) => shown.AllBelow<Drawable>().Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds)).Center;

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
                hits.Add(new PointerHit(collider.Object, ray.At(distance), distance));
        }
        var ground = ray.DistanceToLevel();
        if (hits.Count == 0 && ground is { } distanceToGround)
            hits = FindOwner(entities, ray.At(distanceToGround), distanceToGround);
        if (hits.Count == 0)
            hits = FindNear(seen, camera, pixel);
        if (hits.Count == 0 && ground is { } behind && FindGap(entities, seen, camera, pixel, ray.At(behind)) is { } around)
            hits = [around];
        hits.Sort(_nearestFirst);
        if (FindAnimal(entities, camera, pixel, hits) is { } animal)
            hits.Insert(0, animal);
        else if (hits.Count == 0 && FindFoot(entities, camera, pixel) is { } plant)
            hits.Add(plant);
        if (ground is { } behindAll)
            hits.Add(new PointerHit(park.Object, ray.At(behindAll), behindAll));
        return hits;
    }

    private static List<PointerHit> SeenOn(Ray ray, List<Drawable> seen)
    {
        var hits = new List<PointerHit>();
        foreach (var drawable in seen)
        {
            if (drawable.Hit(ray) is { } distance)
                hits.Add(new PointerHit(drawable.Object, ray.At(distance), distance));
        }
        return hits;
    }

    /// <summary>The bare ground between the parts of an object is the object's too.</summary>
    private static List<PointerHit> FindOwner(List<GameEntityComponent> entities, Vector3 place, float distance)
    {
        var cell = Cell.GetCell((int)MathF.Floor(place.X), (int)MathF.Floor(-place.Z), 0);
        var owner = entities.Find(shown => shown.GameEntity is { CurrentState: not GameEntityState.Hidden, Spatial: { } spatial } && spatial.Occupies(cell));
        return owner is null ? [] : [new PointerHit(owner.Object, place, distance)];
    }

    /// <summary>Between the roof and the table of an open hut, its posts or its ground one sees the grass behind it, and means the hut.</summary>
    private static PointerHit? FindGap(List<GameEntityComponent> entities, List<Drawable> seen, Camera camera, Vector2 pixel, Vector3 ground)
    {
        // Seen from near, it is larger.
        var reach = Vector3.Distance(camera.WorldToScreen(ground), camera.WorldToScreen(ground + (Vector3.UnitX * GapReach)));
        return Between(Vector2.UnitY) ?? Between(Vector2.UnitX);

        PointerHit? Between(Vector2 way) => Look(way) is { } one && Look(-way) is { } other && GameEntityComponent.EntityOf(one.Object) is { } owner && owner == GameEntityComponent.EntityOf(other.Object) ? one : null;

        PointerHit? Look(Vector2 way)
        {
            for (var step = 1; step <= GapSteps; step++)
            {
                var ray = camera.ScreenPointToRay(pixel + (way * step * reach / GapSteps));
                if (SeenOn(ray, seen) is { Count: > 0 } hits)
                    return hits.MinBy(hit => hit.Distance);
                if (ray.DistanceToLevel() is { } far && FindOwner(entities, ray.At(far), far) is [var bare])
                    return bare;
            }
            return null;
        }
    }

    private static List<PointerHit> FindNear(List<Drawable> seen, Camera camera, Vector2 pixel)
    {
        seen = seen.FindAll(drawable => drawable.Bounds.Size is var size && MathF.Max(size.X, size.Z) <= Slender);
        for (var i = 0; i < Directions; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Directions);
            var aside = new Vector2(cos, sin) * Reach * camera.Height / Interface.Height;
            if (SeenOn(camera.ScreenPointToRay(pixel + aside), seen) is { Count: > 0 } hits)
                return hits;
        }
        return [];
    }

    /// <summary>
    /// The nearest animal, where nothing else is hit. One that has work for the selected villager also goes before a plant,
    /// unless the tap is nearer to the middle of that.
    /// </summary>
    private static PointerHit? FindAnimal(List<GameEntityComponent> entities, Camera camera, Vector2 pixel, List<PointerHit> hits)
    {
        var reach = WideReach * camera.Height / Interface.Height;
        EmployeeDataProvider? worker = null;
        if (hits is [var first, ..])
        {
            worker = IEmployeeAssignmentInputMode.Waiting;
            if (worker is null || first.Object.GetAbove<GameEntityComponent>() is not { GameEntity: { } hit } plant || !hit.HasModule<MaterialSupplierDataProvider>())
                return null;
            reach = MathF.Min(reach, Away(camera, pixel, MiddleOf(plant.Object)));
        }
        // What is being placed goes to the ground that was tapped.
        else if (ServiceLocator.Get<IInputManager>().GetCurrentInputMode() is IPlacementInputMode)
        {
            return null;
        }
        return FindNearest(entities, camera, pixel, reach, worker, entity => entity.HasModule<AnimalDataProvider>() ? entity.Body()?.Position : null);
    }

    /// <summary>The plant or rock with work for the selected villager at whose foot the ground was tapped.</summary>
    private static PointerHit? FindFoot(List<GameEntityComponent> entities, Camera camera, Vector2 pixel) =>
        IEmployeeAssignmentInputMode.Waiting is not { } worker ? null
        : FindNearest(entities, camera, pixel, WideReach * camera.Height / Interface.Height, worker, entity =>
            entity.GetModule<MaterialSupplierDataProvider>() is { IsHidden: false } ? entity.Spatial.OccupiedCells.MiddleAt(0) : null);

    /// <param name="worker">Whoever must find work there; none if that doesn't matter.</param>
    /// <param name="placeOf">None for what isn't meant.</param>
    private static PointerHit? FindNearest(
        List<GameEntityComponent> entities, Camera camera, Vector2 pixel, float reach, EmployeeDataProvider? worker, Func<GameEntity, Vector3?> placeOf)
    {
        PointerHit? nearest = null;
        foreach (var shown in entities)
        {
            if (shown.GameEntity is { } entity && placeOf(entity) is { } place && Away(camera, pixel, place) is var away && away < reach
                && (worker is null || HasWorkFor(worker, entity)))
                (nearest, reach) = (new PointerHit(shown.Object, place, Vector3.Distance(place, camera.Object.Position)), away);
        }
        return nearest;
    }

    private static float Away(Camera camera, Vector2 pixel, Vector3 place) => camera.WorldToScreen(place) is var seen ? Vector2.Distance(new Vector2(seen.X, seen.Y), pixel) : 0;

    private static bool HasWorkFor(EmployeeDataProvider worker, GameEntity entity) =>
        entity.GetModules<IWorkerAssignmentModule>().Any(job => job.CouldAccept(worker) == HasJobResultType.Accept);
}

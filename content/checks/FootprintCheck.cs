using System.Numerics;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>Models keep to their cells, so that neighbours don't grow into each other and nobody walks through them.</summary>
public sealed class FootprintCheck : IContentCheck
{
    /// <summary>Eaves and boughs above the knee may reach further than what stands on the ground.</summary>
    private const float Knee = 0.4f, OnTheGround = 0.25f, InTheAir = 0.6f;

    public IEnumerable<Fault> Check(ContentTree tree) =>
        from thing in ParkThing.All(tree)
        from model in thing.Models.DistinctBy(model => (model.Path, model.Place))
        let worst = thing.Solid(model).Where(corner => corner.Y >= 0).DefaultIfEmpty().MaxBy(corner => Beyond(thing, corner) - Allowed(thing, corner))
        where Beyond(thing, worst) > Allowed(thing, worst)
        select thing.Fault($"{model.Path} reaches {Beyond(thing, worst):0.00} beyond its cells at {worst.X:0.0} {worst.Y:0.0} {worst.Z:0.0}; {Allowed(thing, worst)} are allowed there.");

    private static float Beyond(ParkThing thing, Vector3 corner) => MathF.Max(MathF.Abs(corner.X) - thing.Half.X, MathF.Abs(corner.Z) - thing.Half.Y);

    // Bushes sprawl, and crowns of trees may touch.
    private static float Allowed(ParkThing thing, Vector3 corner) => (thing.Type == "materialsupplier", corner.Y < Knee) switch
    {
        (false, true) => OnTheGround,
        (true, false) => float.PositiveInfinity,
        _ => InTheAir,
    };
}

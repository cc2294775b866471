namespace Tuppets.Content.Scenery;

/// <summary>Bakes models whose parts come and go, so that a part has neither holes nor shade where an absent one would be.</summary>
public static class Layers
{
    /// <summary>For the sources of the families that use it.</summary>
    public const string Source = "models/world/Layers.cs";

    /// <summary>Each part lies on those whose names come before its own.</summary>
    public static BakedSculpt BakePiledUp(Sculpt sculpt) => Bake(sculpt, (part, other) => string.CompareOrdinal(other, part) <= 0);

    /// <summary>No two parts are ever seen together.</summary>
    public static BakedSculpt BakeApart(Sculpt sculpt) => Bake(sculpt, (part, other) => other == part);

    private static BakedSculpt Bake(Sculpt sculpt, Func<string, string, bool> isSeenWith)
    {
        var parts = sculpt.Faces.Select(face => face.Part).Distinct().Order(StringComparer.Ordinal).Select(part =>
        {
            var seen = sculpt.Copy();
            seen.Faces.RemoveAll(face => !isSeenWith(part, face.Part));
            return (Name: part, Baked: SculptMesher.Bake(seen));
        }).ToList();
        return new BakedSculpt([.. parts.Select(part => part.Baked.Parts.Single(baked => baked.Name == part.Name))], parts[0].Baked.Anchors);
    }
}

using System.Numerics;
using Engine;

namespace Tuppets.Content.Scenery;

/// <summary>What all buildings have in common. They stand with the middle of their cells at the origin and look towards +z, the viewer.</summary>
public static class Plans
{
    /// <summary>For the sources of the families that build with these pieces.</summary>
    public const string Folder = "models/world/village";

    public static readonly Vector3
        Timber = Palette.Mix(Palette.Wood, Palette.WoodCut, 0.3f),
        Beam = Palette.Mix(Palette.Wood, Palette.Bark, 0.15f),
        Boulder = Palette.Mix(Palette.Mix(Palette.Stone, Palette.StoneSun, 0.65f), Palette.Sand, 0.42f),
        Soot = Palette.Mix(Palette.StoneDeep, Palette.Dark, 0.45f),
        Loam = Palette.Mix(Palette.Skin, Palette.Earth, 0.4f),
        Plaster = Palette.Mix(Palette.Bone, Palette.StrawSun, 0.3f),
        Brick = Palette.Mix(Palette.Ochre, Palette.Hide, 0.6f),
        Buckskin = Palette.Mix(Palette.Hide, Palette.Sand, 0.55f),
        Moss = Palette.Mix(Palette.Grass, Palette.Oak, 0.6f),
        Night = Palette.Mix(Palette.WaterDeep, Palette.Violet, 0.35f);

    /// <summary>Red, yellow, blue, green, pink and violet.</summary>
    public static readonly Vector3[] Gay = [Palette.Ochre, Palette.Glow, Palette.Sky, Palette.Oak, Palette.Pink, Palette.Violet];

    /// <summary>A whole model for each stage, so that none stands in the shade of a later one: "kitchen", "kitchen-1", ...</summary>
    public static IEnumerable<(string Name, Func<Sculpt> Make)> Staged(string name, int last, Func<int, Sculpt> make) =>
        Enumerable.Range(0, last + 1).Select(stage => (stage == 0 ? name : $"{name}-{stage}", (Func<Sculpt>)(() => make(stage))));

    /// <summary>Where a villager works and what he looks at. For the finished model only: it does not turn with a piece.</summary>
    public static Sculpt Spot(this Sculpt model, string activity, float x, float z, float towardsX, float towardsZ, string kind = "default") =>
        model.Anchor($"spot {kind} {activity} {(int)MathF.Round(MathF.Atan2(towardsX - x, z - towardsZ) * 180 / MathF.PI)}", new(x, 0, z));

    /// <summary>Sets a piece on the ground.</summary>
    public static Sculpt Put(this Sculpt model, Sculpt piece, float x, float z, float turn = 0, float size = 1) => model.Add(piece, new Vector3(x, 0, z), turn, size);

    /// <summary>Nothing here was built with a plumb line: the higher, the more it leans.</summary>
    public static Sculpt Bend(this Sculpt model, float by, float from = 0)
    {
        Vector3 Bent(Vector3 p) => p with { X = p.X + by * MathF.Pow(MathF.Max(0, p.Y - from), 2) };
        for (var i = 0; i < model.Anchors.Count; i++)
            model.Anchors[i] = (model.Anchors[i].Name, Bent(model.Anchors[i].Place));
        return model.Warp(Bent);
    }

    public static Sculpt MoveTo(this Sculpt piece, Vector3 place) => piece.Move(place.X, place.Y, place.Z);
}

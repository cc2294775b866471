using System.Numerics;

namespace Engine;

/// <summary>The steep parts of a page: river banks, cliffs and waterfalls. Works in the map's axes with heights up.</summary>
internal sealed class Walls(LandPlan plan, Fog fog, LandPage page, Func<float, float, Merger> mergerAt)
{
    private readonly record struct Row(float Height, float Outward, Vector3 Colour);

    public void Build()
    {
        if (plan.HasWater)
            AddBanks();
        for (var i = 0; plan.HasHills && i < LandPlan.Terraces.Count; i++)
            AddCliff(i);
    }

    private void AddBanks()
    {
        Row[] bank = [new(0, 0, Palette.Sand), new(-0.08f, 0.05f, Palette.Earth), new(-0.11f, 0, Palette.Earth), new(LandPlan.WaterLevel - 0.03f, 0.16f, Palette.Mix(Palette.Soil, Palette.Earth, 0.6f))];
        foreach (var (a, b) in new Contour(plan.Dry, page.Low, page.High, 0.5f, 8).Border)
        {
            if (fog.Thickness(a.X, a.Y) < 0.97f && (!plan.HasHills || plan.Cliff(0, a.X, a.Y) < 0.2f))
                Add(a, b, plan.Dry, bank, 0, 0.02f);
        }
    }

    private void AddCliff(int terrace)
    {
        float top = LandPlan.Terraces[terrace], foot = terrace == 0 ? 0 : LandPlan.Terraces[terrace - 1], height = top - foot;
        Row[] rock =
        [
            new(top, 0, Palette.GrassSun), new(top - 0.22f, 0.16f, Palette.Grass), new(top - 0.30f, 0.02f, Palette.StoneSun),
            new(foot + (height * 0.62f), 0.22f, Palette.StoneSun), new(foot + (height * 0.28f), 0.42f, Palette.Stone), new(foot - 0.05f, 0.72f, Palette.StoneDeep),
        ];
        Row[] waterfall =
        [
            new(top + 0.02f, -0.1f, Palette.WaterLight), new(top - 0.06f, 0.3f, Palette.Bone), new(foot + (height * 0.6f), 0.55f, Palette.WaterLight),
            new(foot + (height * 0.25f), 0.65f, Palette.Mist), new(foot - 0.4f, 0.8f, Palette.Bone),
        ];
        float Field(float x, float y) => plan.Cliff(terrace, x, y);
        foreach (var (a, b) in new Contour(Field, page.Low, page.High, 1, 4).Border)
        {
            var middle = (a + b) / 2;
            if (fog.Thickness(middle.X, middle.Y) > 0.97f)
                continue;
            var isWet = plan.HasWater && plan.Dry(middle.X, middle.Y) < 0.1f;
            Add(a, b, Field, isWet ? waterfall : rock, isWet ? 2 : 3, isWet ? 0.08f : 0.3f);
        }
    }

    /// <summary>A strip of wall below a border, from the grassy lip down, roughly hewn from some row on.</summary>
    private void Add(Vector2 a, Vector2 b, Func<float, float, float> field, Row[] rows, int roughFrom, float rough)
    {
        Vector2 downA = Contour.Downhill(field, a), downB = Contour.Downhill(field, b);
        Vector3 Point(Vector2 p, Vector2 down, int row)
        {
            var spot = p + (down * rows[row].Outward);
            var at = new Vector3(spot.X, rows[row].Height, spot.Y);
            return row < roughFrom ? at : at + (Noise.Jitter(at, 3) * new Vector3(rough, row == rows.Length - 1 ? 0 : rough * 0.8f, rough));
        }
        var merger = mergerAt((a.X + b.X) / 2, (a.Y + b.Y) / 2);
        for (var row = 0; row + 1 < rows.Length; row++)
        {
            Vector3 topA = Point(a, downA, row), topB = Point(b, downB, row), lowA = Point(a, downA, row + 1), lowB = Point(b, downB, row + 1);
            Facet((lowA, row + 1), (lowB, row + 1), (topB, row));
            Facet((lowA, row + 1), (topB, row), (topA, row));
        }

        void Facet(params ReadOnlySpan<(Vector3 At, int Row)> corners)
        {
            var across = Vector3.Cross(corners[1].At - corners[0].At, corners[2].At - corners[0].At);
            if (across.LengthSquared() < 1e-10f)
                return;
            var normal = ToWorld(Vector3.Normalize(across));
            var tone = 1 + (Noise.Jitter((corners[0].At + corners[1].At + corners[2].At) / 3, 9).X * 0.05f);
            Span<LitCorner> lit = stackalloc LitCorner[3];
            for (var i = 0; i < 3; i++)
            {
                var (at, row) = corners[i];
                var sky = 0.95f - (0.5f * row / (rows.Length - 1));
                lit[i] = fog.Veil(Light.Shine(ToWorld(at), normal, rows[row].Colour * tone, sky, 0, 0));
            }
            merger.Add(lit, [0, 1, 2]);
        }
    }

    private static Vector3 ToWorld(Vector3 inMap) => inMap with { Z = -inMap.Z };
}

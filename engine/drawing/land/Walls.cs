using System.Numerics;

namespace Engine;

/// <summary>The steep parts of a page: river banks, cliffs and waterfalls. Works in the map's axes with heights up.</summary>
internal sealed class Walls(LandPlan plan, Fog fog, LandPage page, Func<float, float, Merger> mergerAt, Merger falls)
{
    private const float MostMist = 0.97f;

    // The bow of falling water: how far down and how far out.
    private static readonly (float Down, float Outward)[] Bow = [(-0.02f, -0.5f), (-0.02f, 0.15f), (0.1f, 0.55f), (0.45f, 0.9f), (1, 1.15f), (1, 2.3f)];

    private readonly record struct Row(float Height, float Outward, Vector3 Colour);

    public void Build()
    {
        AddBanks();
        for (var i = 0; i < LandPlan.Terraces.Count; i++)
            AddCliff(i);
    }

    private void AddBanks()
    {
        Row[] Bank(Vector2 at)
        {
            var tone = plan.Tone(at);
            var wet = Palette.Mix(tone.Shore, tone.Bare, 0.7f);
            return [new(0, 0, tone.Shore * 0.94f), new(-0.1f, 0.2f, wet), new(LandPlan.WaterLevel - 0.03f, 0.36f, Palette.Mix(wet, tone.Water, 0.35f) * 0.9f)];
        }
        foreach (var (a, b) in new Contour(plan.Dry, page.Low, page.High, 0.5f, 8).Border)
        {
            if (fog.Thickness(a.X, a.Y) < MostMist && plan.Cliff(0, a.X, a.Y) < 0.2f)
                Add(a, b, plan.Dry, Bank, 1, 0.02f, 0.15f);
        }
    }

    private void AddCliff(int terrace)
    {
        float top = LandPlan.Terraces[terrace], foot = terrace == 0 ? LandPlan.WaterLevel : LandPlan.Terraces[terrace - 1], height = top - foot;
        Row[] Rock(Vector2 at)
        {
            var tone = plan.Tone(at);
            Vector3 light = Palette.Mix(tone.Rock, Palette.Sand, 0.38f) * 1.08f, dark = Palette.Mix(tone.Rock, Palette.StoneDeep, 0.45f) * 0.9f;
            // Turf hangs over the edge, here more and there less.
            var turf = 0.2f + (0.4f * Noise.Soft(at.X * 0.9f, at.Y * 0.9f, 21));
            return
            [
                new(top, 0, tone.Main), new(top - turf, 0.24f, Palette.Mix(tone.Main, tone.Deep, 0.6f)), new(top - turf - 0.1f, 0.04f, dark),
                new(foot + (height * 0.64f), 0.34f, light), new(foot + (height * 0.32f), 0.5f, tone.Rock), new(foot - 0.05f, 0.85f, dark),
            ];
        }
        float Field(float x, float y) => plan.Cliff(terrace, x, y);
        foreach (var (a, b) in new Contour(Field, page.Low, page.High, 1, 4).Border)
        {
            var middle = (a + b) / 2;
            if (fog.Thickness(middle.X, middle.Y) > MostMist)
                continue;
            Add(a, b, Field, Rock, 3, 0.26f, 0.4f);
            if (MathF.Min(plan.Dry(a.X, a.Y), plan.Dry(b.X, b.Y)) < 0.1f)
                AddFall(a, b, Field, top, foot + 0.06f);
        }
    }

    /// <summary>
    /// A sheet of water before a cliff, which runs out as foam. Its vertices carry what its shader needs: the colour and
    /// how wet it is, then how thick the mist is and how far the water has come.
    /// </summary>
    private void AddFall(Vector2 a, Vector2 b, Func<float, float, float> field, float top, float foot)
    {
        LitVertex Vertex(Vector2 p, int row)
        {
            var spot = p + (Contour.Downhill(field, p, 1.5f) * Bow[row].Outward);
            var wet = Math.Clamp(0.3f - plan.Dry(p.X, p.Y), 0, 1);
            return new LitVertex(
                new Vector3(spot.X, top + ((foot - top) * Bow[row].Down), -spot.Y),
                Light.Pack(plan.Tone(p).Water, wet), Light.Pack(new Vector3(fog.Thickness(p.X, p.Y)), row / (Bow.Length - 1f)));
        }
        for (var row = 0; row + 1 < Bow.Length; row++)
            falls.Add([Vertex(a, row + 1), Vertex(b, row + 1), Vertex(b, row), Vertex(a, row)], [0, 1, 2, 0, 2, 3]);
    }

    /// <summary>A strip of wall below a border, from the grassy lip down, roughly hewn from some row on.</summary>
    /// <param name="gloom">How much less of the sky its foot sees than its top.</param>
    private void Add(Vector2 a, Vector2 b, Func<float, float, float> field, Func<Vector2, Row[]> rowsAt, int roughFrom, float rough, float gloom)
    {
        (Vector3 At, Vector3 Colour, float Sky)[] Edge(Vector2 p)
        {
            var (down, rows) = (Contour.Downhill(field, p), rowsAt(p));
            return [.. rows.Select((row, i) =>
            {
                var at = new Vector3(p.X + (down.X * row.Outward), row.Height, p.Y + (down.Y * row.Outward));
                // Coarsely rounded: the next page may know the point a trace differently, and its wall must join this one.
                if (i >= roughFrom)
                    at += Noise.Jitter(new Vector3(MathF.Round(p.X, 1), i, MathF.Round(p.Y, 1)), 3) * new Vector3(rough, i == rows.Length - 1 ? 0 : rough, rough);
                return (at, row.Colour, 1 - (gloom * i / (rows.Length - 1)));
            })];
        }
        var (left, right) = (Edge(a), Edge(b));
        var merger = mergerAt((a.X + b.X) / 2, (a.Y + b.Y) / 2);
        for (var row = 0; row + 1 < left.Length; row++)
        {
            Facet(left[row + 1], right[row + 1], right[row]);
            Facet(left[row + 1], right[row], left[row]);
        }

        void Facet(params ReadOnlySpan<(Vector3 At, Vector3 Colour, float Sky)> vertices)
        {
            var across = Vector3.Cross(vertices[1].At - vertices[0].At, vertices[2].At - vertices[0].At);
            if (across.LengthSquared() < 1e-10f)
                return;
            // Leant back a little for the light, or walls that face the viewer would stand in the dusk.
            var surface = Vector3.Normalize(across);
            var normal = ToWorld(Vector3.Normalize(surface + new Vector3(0, 0.35f, 0)));
            var tone = 1 + (Noise.Jitter((vertices[0].At + vertices[1].At + vertices[2].At) / 3, 9).X * rough * 0.2f);
            Span<LitVertex> lit = stackalloc LitVertex[3];
            for (var i = 0; i < 3; i++)
                lit[i] = fog.Veil(Light.Shine(ToWorld(vertices[i].At), normal, vertices[i].Colour * tone, vertices[i].Sky, 0, 0, ToWorld(surface)));
            merger.Add(lit, [0, 1, 2]);
        }
    }

    private static Vector3 ToWorld(Vector3 inMap) => inMap with { Z = -inMap.Z };
}

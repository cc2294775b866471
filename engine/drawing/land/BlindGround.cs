using System.Numerics;

namespace Engine;

/// <summary>Finds the ground that nobody sees who looks into the valley: it lies behind cliffs, trees and landmarks.</summary>
internal sealed class BlindGround
{
    // Points along the side of a cell, and how many of them may be hidden.
    private const int Fine = 3;
    private const int MostHidden = 6;

    // Lower things hide nobody, and who shows more than his feet is seen.
    private const float Knee = 0.9f;
    private const float Foot = 0.3f;

    private readonly HashSet<(int X, int Y)> _hidden = [];
    private readonly float _reach;

    /// <param name="tilt">Of the camera, in degrees below the horizon.</param>
    public BlindGround(PageSource source, IEnumerable<LandPage> pages, float tilt)
    {
        _reach = 1 / MathF.Tan(tilt * MathF.PI / 180);
        foreach (var page in pages)
        {
            AddCliffs(source.Plan, page);
            foreach (var thing in new Undergrowth(source, page).Find())
            {
                if (!source.Models.TryGetValue(thing.Model, out var model))
                    continue;
                foreach (var piece in model.Parts)
                    AddMesh(piece.Mesh, piece.Place * thing.Place);
            }
        }
    }

    public bool Hides(int x, int y) => Enumerable.Range(0, Fine * Fine).Count(i => _hidden.Contains(((x * Fine) + (i % Fine), (y * Fine) + (i / Fine)))) > MostHidden;

    private void AddCliffs(LandPlan plan, LandPage page)
    {
        for (var y = (int)page.Low.Y * Fine; y < page.High.Y * Fine; y++)
        {
            for (var x = (int)page.Low.X * Fine; x < page.High.X * Fine; x++)
            {
                var length = (plan.Height((x + 0.5f) / Fine, (y + 0.5f) / Fine) - Foot) * _reach * Fine;
                for (var i = 0; i < length; i++)
                    _hidden.Add((x, y - i));
            }
        }
    }

    private void AddMesh(Mesh mesh, in Matrix4x4 place)
    {
        Span<Vector3> corners = stackalloc Vector3[3];
        for (var i = 0; i + 2 < mesh.Triangles.Length; i += 3)
        {
            for (var k = 0; k < 3; k++)
                corners[k] = Vector3.Transform(mesh.Vertices[mesh.Triangles[i + k]], place);
            if (MathF.Max(corners[0].Y, MathF.Max(corners[1].Y, corners[2].Y)) > Knee)
                Cover(Behind(corners[0]), Behind(corners[1]), Behind(corners[2]));
        }
    }

    /// <summary>The ground that a point hides, in fine steps.</summary>
    private Vector2 Behind(Vector3 point) => new Vector2(point.X, -point.Z - ((point.Y - Foot) * _reach)) * Fine;

    private void Cover(Vector2 a, Vector2 b, Vector2 c)
    {
        Vector2 low = Vector2.Min(a, Vector2.Min(b, c)), high = Vector2.Max(a, Vector2.Max(b, c));
        static float Side(Vector2 from, Vector2 to, Vector2 at) => ((to.X - from.X) * (at.Y - from.Y)) - ((to.Y - from.Y) * (at.X - from.X));
        var turn = Side(a, b, c) < 0 ? -1 : 1;
        for (var y = (int)MathF.Floor(low.Y); y <= high.Y; y++)
        {
            for (var x = (int)MathF.Floor(low.X); x <= high.X; x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f);
                if (Side(a, b, at) * turn >= 0 && Side(b, c, at) * turn >= 0 && Side(c, a, at) * turn >= 0)
                    _hidden.Add((x, y));
            }
        }
    }
}

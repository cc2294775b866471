using System.Numerics;
using Engine;

namespace Tuppets.Content.Scenery;

/// <summary>
/// Solid takes light, Leaf also sways in the wind, Blade is grass: it sways and takes light like the ground it grows on.
/// TallBlade does the same and bends so far that everybody sees it. Glow shines by itself.
/// </summary>
public enum Finish { Solid, Leaf, Blade, TallBlade, Glow }

public readonly record struct Vertex(Vector3 Position, Vector3 Colour);

/// <param name="Crease">Edges between faces that meet at less than this angle (degrees) are shaded smoothly.</param>
/// <param name="Part">The part that it belongs to; empty for the body.</param>
public readonly record struct Face(Vertex A, Vertex B, Vertex C, float Crease, Finish Finish, string Part = "");

/// <summary>A loose collection of coloured triangles that can be moved, bent and joined.</summary>
public sealed class Sculpt
{
    public List<Face> Faces { get; } = [];

    /// <summary>Named places where the game puts smoke, flames or figures.</summary>
    public List<(string Name, Vector3 Place)> Anchors { get; } = [];

    /// <summary>The points around which parts turn.</summary>
    public Dictionary<string, Vector3> Pivots { get; } = [];

    public float Crease { get; init; }
    public Finish Finish { get; init; }

    public Sculpt Triangle(Vector3 a, Vector3 b, Vector3 c, Vector3 colour) =>
        Triangle(new Vertex(a, colour), new Vertex(b, colour), new Vertex(c, colour));

    public Sculpt Triangle(Vertex a, Vertex b, Vertex c)
    {
        if (Vector3.Cross(b.Position - a.Position, c.Position - a.Position).LengthSquared() > 1e-12f)
            Faces.Add(new Face(a, b, c, Crease, Finish));
        return this;
    }

    public Sculpt Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 colour) =>
        Quad(new Vertex(a, colour), new Vertex(b, colour), new Vertex(c, colour), new Vertex(d, colour));

    /// <summary>Splits along the shorter diagonal, which keeps curved surfaces clean.</summary>
    public Sculpt Quad(Vertex a, Vertex b, Vertex c, Vertex d) =>
        Vector3.DistanceSquared(a.Position, c.Position) <= Vector3.DistanceSquared(b.Position, d.Position)
            ? Triangle(a, b, c).Triangle(a, c, d)
            : Triangle(b, c, d).Triangle(b, d, a);

    public Sculpt Add(Sculpt other)
    {
        Faces.AddRange(other.Faces);
        Anchors.AddRange(other.Anchors);
        foreach (var (part, pivot) in other.Pivots) Pivots[part] = pivot;
        return this;
    }

    /// <summary>Adds something that the game can move, recolour or hide alone.</summary>
    public Sculpt AddPart(string name, Sculpt other, Vector3 pivot = default)
    {
        var part = other.Copy().Change(face => face with { Part = name });
        part.Pivots.Clear();
        part.Pivots[name] = pivot;
        return Add(part);
    }

    public Sculpt Anchor(string name, Vector3 place)
    {
        Anchors.Add((name, place));
        return this;
    }

    public Sculpt Add(Sculpt other, Matrix4x4 placement) => Add(other.Copy().Place(placement));

    public Sculpt Add(Sculpt other, Vector3 position, float turn = 0, float size = 1) =>
        Add(other, Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(position));

    public Sculpt Copy()
    {
        var copy = new Sculpt { Crease = Crease, Finish = Finish };
        return copy.Add(this);
    }

    public Sculpt Place(Matrix4x4 placement)
    {
        var mirrored = placement.GetDeterminant() < 0;
        for (var i = 0; i < Anchors.Count; i++) Anchors[i] = (Anchors[i].Name, Vector3.Transform(Anchors[i].Place, placement));
        foreach (var part in Pivots.Keys.ToArray()) Pivots[part] = Vector3.Transform(Pivots[part], placement);
        return Change(face =>
        {
            Vertex Put(Vertex c) => c with { Position = Vector3.Transform(c.Position, placement) };
            return mirrored
                ? face with { A = Put(face.A), B = Put(face.C), C = Put(face.B) }
                : face with { A = Put(face.A), B = Put(face.B), C = Put(face.C) };
        });
    }

    public Sculpt Move(float x, float y, float z) => Place(Matrix4x4.CreateTranslation(x, y, z));
    public Sculpt Turn(float angle) => Place(Matrix4x4.CreateRotationY(angle));
    public Sculpt Lean(float aroundX, float aroundZ) =>
        Place(Matrix4x4.CreateRotationX(aroundX) * Matrix4x4.CreateRotationZ(aroundZ));
    public Sculpt Scale(float x, float y, float z) => Place(Matrix4x4.CreateScale(x, y, z));

    public Sculpt Warp(Func<Vector3, Vector3> shape) => Change(face => face with
    {
        A = face.A with { Position = shape(face.A.Position) },
        B = face.B with { Position = shape(face.B.Position) },
        C = face.C with { Position = shape(face.C.Position) },
    });

    /// <summary>Moves every point a little; points at the same place move together, so no gaps open.</summary>
    public Sculpt Roughen(float amount, int seed = 1) => Warp(p => p + Noise.Jitter(p, seed) * amount);

    public Sculpt Paint(Func<Vector3, Vector3, Vector3> paint) => Change(face => face with
    {
        A = face.A with { Colour = paint(face.A.Position, face.A.Colour) },
        B = face.B with { Colour = paint(face.B.Position, face.B.Colour) },
        C = face.C with { Colour = paint(face.C.Position, face.C.Colour) },
    });

    /// <summary>Gives each facet one colour, by its middle.</summary>
    public Sculpt PaintFacets(Func<Vector3, Vector3, Vector3> paint) => Change(face =>
    {
        var colour = paint((face.A.Position + face.B.Position + face.C.Position) / 3, (face.A.Colour + face.B.Colour + face.C.Colour) / 3);
        return face with { A = face.A with { Colour = colour }, B = face.B with { Colour = colour }, C = face.C with { Colour = colour } };
    });

    /// <summary>Gives whole facets slightly different brightness, the mark of a hand-made thing.</summary>
    public Sculpt Mottle(float amount, int seed = 1) => Change(face =>
    {
        var middle = (face.A.Position + face.B.Position + face.C.Position) / 3;
        var shade = 1 + Noise.Jitter(middle, seed).X * amount;
        return face with
        {
            A = face.A with { Colour = face.A.Colour * shade },
            B = face.B with { Colour = face.B.Colour * shade },
            C = face.C with { Colour = face.C.Colour * shade },
        };
    });

    private Sculpt Change(Func<Face, Face> change)
    {
        for (var i = 0; i < Faces.Count; i++) Faces[i] = change(Faces[i]);
        return this;
    }
}

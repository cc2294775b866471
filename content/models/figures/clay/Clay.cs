/*
 * Builds one lump of a figure from solid strokes and answers where its surface lies, how it is
 * painted and which bones move it. Chained calls set a running bone and blend; Add, Cut and Keep
 * copy the blend into a stroke list, and Add the bone too, so Bone and Soft must come before the
 * shapes they concern. Distance replays that list in order, and Slope, Outside and AsShape rest on
 * it. Finisher uses Slope, PaintOf and Hold to make vertices, while Figure plans the detail levels
 * from the settings kept here.
 */
using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>Which run-time colour a surface takes; Fixed surfaces keep the colour written in the file.</summary>
public enum Channel { Fixed, Hair, Skin, Cloth, Shoe, Accessory }

/// <summary>For channels the colour is a multiplier of the run-time colour.</summary>
public readonly record struct Paint(Channel Channel, Vector3 Colour)
{
    public static Paint Fixed(Vector3 colour) => new(Channel.Fixed, colour);
    /// <summary>
    /// A bare channel gets the multiplier 1, so the run-time colour shows unchanged.
    /// </summary>
    public static implicit operator Paint(Channel channel) => new(channel, Vector3.One);
    public Paint Shade(float amount) => this with { Colour = Colour * amount };
    public Paint Tint(float r, float g, float b) => this with { Colour = Colour * new Vector3(r, g, b) };
}

/// <summary>One lump of a figure: shapes melted together, painted, and tied to the bones of the shapes.</summary>
public sealed class Clay
{
    private enum Act { Add, Cut, Keep }
    private readonly record struct Stroke(Shape Shape, Act Act, float Blend, int Bone);
    private readonly record struct Brush(Shape Shape, Paint Paint, int LastLevel);

    private readonly List<Stroke> _strokes = [];
    private readonly List<Brush> _brushes = [];
    private readonly Rig _rig;
    /// <summary>
    /// Strokes added before any call of Bone or Soft hang on bone 0 and join with a hard edge.
    /// </summary>
    private int _bone;
    private float _blend;

    public Paint Base { get; }
    public float Cell { get; private set; }
    /// <summary>
    /// Figure.Reduce divides the allowed error by this, so 2 halves it.
    /// </summary>
    public float Detail { get; private set; } = 1;
    /// <summary>Extra detail for the nearest level only.</summary>
    public float NearDetail { get; private set; } = 1;
    public float BoneReach { get; private set; } = 0.12f;
    public bool IsPair { get; private set; }
    public bool IsSymmetric { get; private set; } = true;
    public int LastLevel { get; private set; } = 3;
    /// <summary>A simpler lump that takes this one's place from a certain level on.</summary>
    public Clay? Plain { get; private set; }
    public int PlainFrom { get; private set; }
    public Func<Vector3, Vector3>? Glaze { get; private set; }
    public List<Clay> Covers { get; } = [];
    public Vector3 Min { get; private set; } = new(9);
    public Vector3 Max { get; private set; } = new(-9);

    public Clay(Rig rig, Paint paint, float cell = 0.02f)
    {
        _rig = rig;
        Base = paint;
        Cell = cell;
    }


    /// <summary>The lump lies on the figure's left side and is repeated on its right side.</summary>
    public Clay Pair()
    {
        // The strokes describe the left copy alone, so Distance must not fold X. Finisher adds the
        // mirrored triangles and folds the point itself when it measures shade.
        IsPair = true;
        IsSymmetric = false;
        return this;
    }

    public Clay Lopsided()
    {
        IsSymmetric = false;
        return this;
    }

    public Clay Bone(string name)
    {
        _bone = _rig[name];
        return this;
    }

    public Clay Soft(float amount)
    {
        _blend = amount;
        return this;
    }

    public Clay Fine(float detail)
    {
        Detail = detail;
        return this;
    }

    public Clay CloseUp(float detail)
    {
        NearDetail = detail;
        return this;
    }

    public Clay Reach(float reach)
    {
        BoneReach = reach;
        return this;
    }

    /// <summary>The lump is left out of detail levels beyond this one.</summary>
    public Clay UpTo(int level)
    {
        LastLevel = level;
        return this;
    }

    /// <summary>
    /// From this level on, surface, paint and bones come from the simpler lump, but LastLevel is
    /// still read from this one.
    /// </summary>
    public Clay FromAfar(Clay simpler, int level = 2) { Plain = simpler; PlainFrom = level; return this; }
    public Clay Glazed(Func<Vector3, Vector3> tint)
    {
        Glaze = tint;
        return this;
    }

    /// <summary>Surface that lies well inside these lumps is never seen and is removed.</summary>
    public Clay Under(params Clay[] covers)
    {
        Covers.AddRange(covers);
        return this;
    }

    public Clay Add(Shape shape)
    {
        _strokes.Add(new(shape, Act.Add, _blend, _bone));
        // One melt lowers the distance by at most a quarter of the blend, so 0.3 of it leaves a
        // margin around the shape.
        Min = Vector3.Min(Min, shape.Min - new Vector3(_blend * 0.3f));
        Max = Vector3.Max(Max, shape.Max + new Vector3(_blend * 0.3f));
        return this;
    }

    public Clay Cut(Shape shape)
    {
        // A cut only removes, so the box can stay as it is. Bone -1 is no valid index; Hold skips
        // such strokes before using it.
        _strokes.Add(new(shape, Act.Cut, _blend, -1));
        return this;
    }

    public Clay Keep(Shape shape)
    {
        _strokes.Add(new(shape, Act.Keep, _blend, -1));
        return this;
    }

    public Clay Ball(Vector3 centre, Vector3 radii, Quaternion? turn = null) => Add(Shape.Ball(centre, radii, turn));
    public Clay Ball(Vector3 centre, float radius) => Add(Shape.Ball(centre, radius));
    public Clay Limb(Vector3 a, Vector3 b, float ra, float rb, float flat = 1, Vector3 flatAxis = default) => Add(Shape.Limb(a, b, ra, rb, flat, flatAxis));
    public Clay Box(Vector3 centre, Vector3 half, float round, Quaternion? turn = null) => Add(Shape.Box(centre, half, round, turn));
    /// <summary>Paints the part of the surface inside a shape, up to a level of detail.</summary>
    public Clay Dab(Shape shape, Paint paint, int lastLevel = 2) { _brushes.Add(new(shape, paint, lastLevel)); return this; }

    /// <summary>
    /// The distance stays live and sees strokes added later, but the box is copied now, so call
    /// this once the lump is complete.
    /// </summary>
    public Shape AsShape() => Shape.Of(Distance, Min, Max);

    /// <summary>Where a ray from inside the lump comes out.</summary>
    public Vector3 Outside(Vector3 from, Vector3 way)
    {
        way = Vector3.Normalize(way);
        float near = 0, far = 1;
        // Halves the span from 0 to 1 unit 22 times, down to about 0.0000002. The start must be
        // inside: from outside the result falls back towards the start, and with no surface within
        // 1 unit it ends about 1 unit away.
        for (var i = 0; i < 22; i++)
        {
            var middle = (near + far) / 2;
            if (Distance(from + way * middle) < 0)
                near = middle;
            else
                far = middle;
        }
        return from + way * near;
    }

    public float Distance(Vector3 p)
    {
        // Both halves read the strokes on the positive side, so shapes need modelling only there.
        if (IsSymmetric)
            p.X = Math.Abs(p.X);
        float d = 9;
        foreach (var s in _strokes)
        {
            var e = s.Shape.Distance(p);
            // Order matters: a Cut takes from earlier strokes only, and a later Add can fill the
            // hole again. Negation turns the minimum into a maximum, so without blend Cut gives
            // max(d, -e) and Keep gives max(d, e).
            d = s.Act switch
            {
                Act.Add => Melt(d, e, s.Blend),
                Act.Cut => -Melt(-d, e, s.Blend),
                _ => -Melt(-d, -e, s.Blend)
            };
        }
        return d;
    }

    private static float Melt(float a, float b, float k)
    {
        if (k <= 0)
            return Math.Min(a, b);
        // The dip is deepest where both distances agree and fades out once they differ by k. With
        // k 0.04 and both at 0.01, h is 1 and the result 0.01 - 0.01 = 0, so the melted surface
        // passes there.
        var h = Math.Max(k - Math.Abs(a - b), 0) / k;
        return Math.Min(a, b) - h * h * k * 0.25f;
    }

    public Vector3 Slope(Vector3 p, float step = 0.002f)
    {
        var g = new Vector3(
            Distance(p + new Vector3(step, 0, 0)) - Distance(p - new Vector3(step, 0, 0)),
            Distance(p + new Vector3(0, step, 0)) - Distance(p - new Vector3(0, step, 0)),
            Distance(p + new Vector3(0, 0, step)) - Distance(p - new Vector3(0, 0, step)));
        return g / (2 * step);
    }

    public int BrushCount => _brushes.Count;
    public Shape BrushShape(int index) => _brushes[index].Shape;
    public bool IsPlainer(int level) => _brushes.Any(b => b.LastLevel == level - 1);
    public bool HasBrush(int index, int level) => _brushes[index].LastLevel >= level;
    public int PaintAt(Vector3 p, int level)
    {
        // The last matching dab wins. Results are shifted by one so that 0 can mean Base, and
        // PaintOf shifts back; skipped dabs keep their number, so it means the same paint at each
        // level.
        for (var i = _brushes.Count - 1; i >= 0; i--)
            if (_brushes[i].LastLevel >= level && _brushes[i].Shape.Distance(p) < 0)
                return i + 1;
        return 0;
    }

    public Paint PaintOf(int index) => index == 0 ? Base : _brushes[index - 1].Paint;

    /// <summary>The two bones that hold a point, and the share of the second one.</summary>
    public (int First, int Second, float Share) Hold(Vector3 p)
    {
        Span<float> weights = stackalloc float[_rig.Count];
        weights.Clear();
        var nearest = float.MaxValue;
        foreach (var s in _strokes)
            if (s.Act == Act.Add)
                nearest = Math.Min(nearest, s.Shape.Distance(p));
        foreach (var s in _strokes)
        {
            if (s.Act != Act.Add)
                continue;
            // The nearest stroke gets 1 and the weight reaches 0 at BoneReach beyond it. With a
            // reach of 0.12, a stroke 0.06 farther away gets 0.5, which the smoothing below leaves
            // at 0.5; its share is then 0.5 / 1.5, a third.
            var w = 1 - (s.Shape.Distance(p) - nearest) / BoneReach;
            if (w <= 0)
                continue;
            w = w * w * (3 - 2 * w);
            // Takes the largest weight, not the sum, so a bone made of many strokes does not pull
            // harder.
            weights[s.Bone] = Math.Max(weights[s.Bone], w);
        }
        int first = 0, second = -1;
        for (var i = 1; i < weights.Length; i++)
            if (weights[i] > weights[first])
                first = i;
        for (var i = 0; i < weights.Length; i++)
            if (i != first && weights[i] > 0 && (second < 0 || weights[i] > weights[second]))
                second = i;
        // A point on the middle plane must not be drawn to one side: a sided bone shares it
        // equally with its mirror, and a sided second bone beside a central first one is dropped.
        if (IsSymmetric && p.X == 0)
        {
            if (_rig.Mirror(first) != first)
                return (first, _rig.Mirror(first), 0.5f);
            if (second >= 0 && _rig.Mirror(second) != second)
                second = -1;
        }
        return second < 0 ? (first, first, 0) : (first, second, weights[second] / (weights[first] + weights[second]));
    }
}

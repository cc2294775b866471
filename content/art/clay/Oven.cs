/*
 * Renders a Model function, which gives distance and colour at a point, into an Exposure by sphere
 * tracing. Bake sets the camera fields first and lets Fit find the zoom if none is given; then
 * rows run in parallel and only read those fields, so one Oven can serve just one Bake at a time.
 * For each canvas point Approach sends one thick ray, and Shade walks the fine samples on from
 * where it stopped. Shade lights the hit with further distance queries in Openness and Shadow.
 */
using System.Numerics;
using System.Threading.Tasks;

namespace Tuppets.Content.Art;

/// <summary>Draws clay models: soft light, soft shadow. Rays are walked through the distances that the model reports.</summary>
public sealed class Oven
{
    public static readonly ParallelOptions Threads = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) };

    private const float Lens = 5.5f;

    public float Yaw = 0.45f, Pitch = 0.4f, Outline = 2;

    /// <summary>Points of the picture for one unit of the model; 0 makes the model fill the picture.</summary>
    public float PointsPerUnit;

    /// <summary>Parallel rays straight from the front, for frames whose edges must be straight.</summary>
    public bool Front;
    public float Shoulder = 0.75f;

    private Vector3 _forward, _right, _up, _eye, _key;
    private float _zoom;
    private Vector2 _shift;
    private Model _model = null!;

    public Exposure Bake(Model model, int width, int height)
    {
        _model = model;
        var (sy, cy) = MathF.SinCos(Yaw);
        var (sp, cp) = MathF.SinCos(Pitch);
        _forward = -new Vector3(sy * cp, sp, cy * cp);
        _right = new Vector3(cy, 0, -sy);
        _up = Vector3.Cross(_right, _forward);
        _eye = -_forward * Lens;
        // Side and front follow the camera's yaw, but up is the world's, so pitch does not move
        // the sun.
        _key = Vector3.Normalize(_right * Light.Key.X + Vector3.UnitY * Light.Key.Y + Vector3.Normalize(new Vector3(sy, 0, cy)) * Light.Key.Z);
        _zoom = PointsPerUnit;
        _shift = Vector2.Zero;
        if (_zoom == 0) Fit(width, height);

        var plate = new Exposure(width, height) { Outline = Outline, Shoulder = Shoulder };
        const int tile = Exposure.Fine;
        Parallel.For(0, height, Threads, row =>
        {
            for (var column = 0; column < width; column++)
            {
                // One wide ray a point first: it finds the empty places and shortens the way of the others.
                var start = Approach(Spot(column + 0.5f, row + 0.5f, width, height), 0.75f / _zoom);
                // Nothing lies within this point: its 36 samples stay zero, which Exposure reads
                // as uncovered.
                if (start < 0) continue;
                for (var k = 0; k < tile * tile; k++)
                {
                    int x = column * tile + k % tile, y = row * tile + k / tile;
                    plate.Light[y * plate.Columns + x] = Shade(Spot((x + 0.5f) / tile, (y + 0.5f) / tile, width, height), start);
                }
            }
        });
        return plate;
    }

    private Vector3 Spot(float x, float y, int width, int height) => _right * ((x - width * 0.5f) / _zoom + _shift.X) + _up * ((height * 0.5f - y) / _zoom + _shift.Y);

    /// <summary>
    /// In perspective each ray runs from one eye through a spot on the plane through the origin;
    /// Front moves the eye instead and keeps the direction.
    /// </summary>
    private (Vector3 Eye, Vector3 Direction) Ray(Vector3 spot) => Front ? (_eye + spot, _forward) : (_eye, Vector3.Normalize(_forward * Lens + spot));

    /// <summary>
    /// Rays only look between these distances from the eye, so a model must lie within about 2.4
    /// units before the origin and 2.6 behind it.
    /// </summary>
    private const float Start = Lens - 2.4f, End = Lens + 2.6f;

    /// <summary>How far a ray of the given radius gets without touching anything, or -1 when it passes the model.</summary>
    private float Approach(Vector3 spot, float radius)
    {
        var (eye, direction) = Ray(spot);
        var t = Start;
        for (var i = 0; i < 200 && t < End; i++)
        {
            // The ray is a cone that widens with distance. Only 80 percent of the reported
            // distance is used, in case the model overstates it.
            float wide = radius * (Front ? 1 : t / Lens) * 1.3f, free = Distance(eye + direction * t) * 0.8f - wide;
            if (free < 0.002f) return Math.Max(Start, t - wide);
            t += free;
        }
        // Running out of steps before End counts as a touch, so grazing rays are left for Shade to
        // decide.
        return t < End ? t : -1;
    }

    private float Distance(Vector3 p)
    {
        var c = new Clay { Distance = 1e3f };
        _model(p, ref c);
        return c.Distance;
    }

    /// <summary>Finds zoom and shift so that the model with its outline just fills the picture.</summary>
    private void Fit(int width, int height)
    {
        const int n = 96;
        const float reach = 1.9f;
        // A trial zoom for a grid of 96 cells across -1.9 to 1.9; Spot and Approach use it until
        // the real one replaces it below.
        _zoom = n * 0.5f / reach;
        var rows = new (float Low, float High)[n];
        Parallel.For(0, n, Threads, y =>
        {
            rows[y] = (9, -9);
            for (var x = 0; x < n; x++)
            {
                if (Approach(Spot(x + 0.5f, y + 0.5f, n, n), 0) < 0) continue;
                var u = (x + 0.5f - n * 0.5f) / _zoom;
                rows[y] = (Math.Min(rows[y].Low, u), Math.Max(rows[y].High, u));
            }
        });
        // Rays went through the middle of the cells, so half a cell is added at each side to take
        // in the whole cell.
        float half = reach / n, left = rows.Min(r => r.Low) - half, right = rows.Max(r => r.High) + half;
        int first = Array.FindIndex(rows, r => r.High > -9), last = Array.FindLastIndex(rows, r => r.High > -9);
        if (first < 0) throw new InvalidOperationException("The model is empty.");
        float top = (n * 0.5f - first) / _zoom, bottom = (n * 0.5f - last - 1) / _zoom, room = 2 * (Outline + 0.5f);
        _shift = new Vector2(left + right, top + bottom) * 0.5f;
        _zoom = Math.Min((width - room) / (right - left), (height - room) / (top - bottom));
    }

    private Vector4 Shade(Vector3 spot, float t)
    {
        var (eye, direction) = Ray(spot);
        Clay hit = default;
        var found = false;
        for (var i = 0; i < 220 && t < End; i++)
        {
            hit = new Clay { Distance = 1e3f };
            _model(eye + direction * t, ref hit);
            if (hit.Distance < 0.0015f) { found = true; break; }
            t += hit.Distance * 0.85f;
        }
        if (!found) return Vector4.Zero;

        var p = eye + direction * t;
        const float e = 0.004f;
        Vector3 a = new(1, -1, -1), b = new(-1, -1, 1), c = new(-1, 1, -1), d = new(1, 1, 1);
        // Four samples at the corners of a tetrahedron give the gradient of the distance, which
        // points straight out of the surface.
        var normal = Vector3.Normalize(a * Distance(p + a * e) + b * Distance(p + b * e) + c * Distance(p + c * e) + d * Distance(p + d * e));
        // A face turned well away gets almost no sun from wrap, so its shadow walk is skipped.
        float open = Openness(p, normal), lit = Vector3.Dot(normal, _key), shadow = lit > -0.2f ? Shadow(p + normal * 0.02f) : 1;

        var wrap = Math.Clamp((lit + 0.22f) / 1.22f, 0, 1) * (0.12f + 0.88f * shadow);
        float sky = 0.5f + 0.5f * normal.Y, rim = MathF.Pow(1 - Math.Max(-Vector3.Dot(normal, direction), 0), 3);
        var tone = hit.Color;
        var color = tone * (Light.Sun * wrap + (Light.Sky * sky + Light.Bounce * (1 - sky)) * open);
        color += tone * (1 - open) * 0.12f * new Vector3(1.2f, 0.6f, 0.4f);
        var shine = MathF.Pow(Math.Max(Vector3.Dot(normal, Vector3.Normalize(_key - direction)), 0), 12 + hit.Gloss * 90) * hit.Gloss * 1.4f * shadow;
        color += new Vector3(1, 0.97f, 0.9f) * shine + (tone * 0.5f + new Vector3(0.12f)) * rim * 0.55f * open * (0.4f + 0.6f * sky);
        return new Vector4(Vector3.Lerp(color, tone * 1.5f + new Vector3(0.06f), hit.Glow), 1);
    }

    private float Openness(Vector3 p, Vector3 normal)
    {
        float closed = 0, weight = 1;
        for (var i = 1; i <= 4; i++)
        {
            // Probes at 0.045, 0.12, 0.245 and 0.42 along the normal: over open ground the
            // distance is about h, and less means that something is near. Farther probes weigh
            // less.
            var h = 0.025f * i * i + 0.02f;
            closed += (h - Distance(p + normal * h)) * weight;
            weight *= 0.62f;
        }
        return Math.Clamp(1 - closed * 1.9f, 0, 1);
    }

    private float Shadow(Vector3 p)
    {
        float shadow = 1;
        for (var s = 0.05f; s < 1.8f && shadow > 0;)
        {
            var d = Distance(p + _key * s);
            // Half the light is left when d is 0 and none at -0.09 s, so the edge gets softer the
            // farther off the blocker is.
            shadow = Math.Min(shadow, 0.5f + 0.5f * d / (0.09f * s));
            // At least 0.03, so that the walk gets on even inside a body.
            s += Math.Clamp(d, 0.03f, 0.2f);
        }
        shadow = Math.Clamp(shadow, 0, 1);
        return shadow * shadow * (3 - 2 * shadow);
    }
}

/*
 * Provides the solids that lumps are modelled from, each with a distance function and a box around
 * it. The static methods choose the private class and fill in a missing turn; callers see only
 * Shape. Turned shapes move the query point back into their own axes instead of turning
 * themselves, and use a looser box that holds for any turn. Several distances are estimates: their
 * sign is right, but their size is exact only in simple cases such as a sphere.
 */
using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>A solid described by its signed distance: negative inside, positive outside.</summary>
public abstract class Shape
{
    public Vector3 Min { get; protected set; }
    public Vector3 Max { get; protected set; }
    public abstract float Distance(Vector3 p);

    public static Shape Ball(Vector3 centre, Vector3 radii, Quaternion? turn = null) => new Ellipsoid(centre, radii, turn ?? Quaternion.Identity);
    public static Shape Ball(Vector3 centre, float radius) => new Ellipsoid(centre, new Vector3(radius), Quaternion.Identity);
    public static Shape Limb(Vector3 a, Vector3 b, float radiusA, float radiusB, float flat = 1, Vector3 flatAxis = default) => new RoundCone(a, b, radiusA, radiusB, flat, flatAxis);
    public static Shape Box(Vector3 centre, Vector3 half, float round, Quaternion? turn = null) => new RoundBox(centre, half, round, turn ?? Quaternion.Identity);
    public static Shape Ring(Vector3 centre, float radiusX, float radiusZ, float thick, float high, Quaternion? turn = null) => new Hoop(centre, radiusX, radiusZ, thick, high, turn ?? Quaternion.Identity);
    /// <summary>
    /// Solid on the side the normal points to. It has no end, so its box is merely very large; this
    /// suits Cut and Keep in Clay, which leave the lump's box alone.
    /// </summary>
    public static Shape Beyond(Vector3 point, Vector3 normal) => new Formula(p => -Vector3.Dot(p - point, Vector3.Normalize(normal)), new(-9), new(9));
    /// <summary>
    /// The box is taken as given and not compared with the function.
    /// </summary>
    public static Shape Of(Func<Vector3, float> distance, Vector3 min, Vector3 max) => new Formula(distance, min, max);

    private sealed class Ellipsoid : Shape
    {
        private readonly Vector3 centre, radii;
        private readonly Quaternion back;
        private readonly bool turned;
        public Ellipsoid(Vector3 centre, Vector3 radii, Quaternion turn)
        {
            this.centre = centre;
            this.radii = radii;
            // The conjugate undoes a turn only for a unit quaternion.
            back = Quaternion.Conjugate(turn);
            turned = !turn.IsIdentity;
            var reach = Math.Max(radii.X, Math.Max(radii.Y, radii.Z));
            var extent = turned ? new Vector3(reach) : radii;
            Min = centre - extent;
            Max = centre + extent;
        }
        public override float Distance(Vector3 p)
        {
            p -= centre;
            if (turned)
                p = Vector3.Transform(p, back);
            var scaled = p / radii;
            float k0 = scaled.Length(), k1 = (scaled / radii).Length();
            // k0 is 1 on the surface, and dividing by k1 turns the excess into a length; for a
            // sphere this is exactly the distance to the centre minus the radius. At the centre
            // both are 0, so the smallest radius answers instead.
            return k1 < 1e-6f ? -Math.Min(radii.X, Math.Min(radii.Y, radii.Z)) : k0 * (k0 - 1) / k1;
        }
    }

    private sealed class RoundCone : Shape
    {
        private readonly Vector3 a, ab, flatAxis;
        private readonly float ra, rb, flat, length2;
        public RoundCone(Vector3 a, Vector3 b, float ra, float rb, float flat, Vector3 flatAxis)
        {
            this.a = a;
            ab = b - a;
            this.ra = ra;
            this.rb = rb;
            this.flat = flat;
            this.flatAxis = flatAxis == default ? default : Vector3.Normalize(flatAxis);
            // The floor avoids dividing by zero when both ends coincide; t is then 0 and the limb
            // is a ball of radius ra.
            length2 = Math.Max(ab.LengthSquared(), 1e-9f);
            var r = Math.Max(ra, rb);
            Min = Vector3.Min(a, b) - new Vector3(r);
            Max = Vector3.Max(a, b) + new Vector3(r);
        }
        public override float Distance(Vector3 p)
        {
            p -= a;
            var t = Math.Clamp(Vector3.Dot(p, ab) / length2, 0, 1);
            var away = p - ab * t;
            // Stretches the offset along flatAxis, which thins the limb there: with flat 0.5 and
            // radius 0.1, a point 0.05 out counts as 0.1 and lies on the surface. A zero axis
            // leaves the offset as it is.
            if (flat != 1)
                away += flatAxis * (Vector3.Dot(away, flatAxis) * (1 / flat - 1));
            var d = away.Length() - (ra + (rb - ra) * t);
            // The stretch overstates distances by up to 1 / flat, so this scales them back to a
            // cautious value.
            return flat < 1 ? d * flat : d;
        }
    }

    private sealed class RoundBox : Shape
    {
        private readonly Vector3 centre, half;
        private readonly float round;
        private readonly Quaternion back;
        public RoundBox(Vector3 centre, Vector3 half, float round, Quaternion turn)
        {
            this.centre = centre;
            // The core shrinks by the rounding that Distance adds again, so the outer size stays
            // as asked: 0.1 with round 0.02 gives a core of 0.08. Round should not exceed the
            // smallest half size.
            this.half = half - new Vector3(round);
            this.round = round;
            back = Quaternion.Conjugate(turn);
            // Here half is the full-size parameter, not the smaller field; the distance to its
            // corner covers any turn.
            var extent = turn.IsIdentity ? half : new Vector3(half.Length());
            Min = centre - extent;
            Max = centre + extent;
        }
        public override float Distance(Vector3 p)
        {
            var q = Vector3.Abs(Vector3.Transform(p - centre, back)) - half;
            // Outside the core the first term measures to the nearest face, edge or corner; inside
            // it is 0 and the second term gives the negative depth.
            return Vector3.Max(q, Vector3.Zero).Length() + Math.Min(Math.Max(q.X, Math.Max(q.Y, q.Z)), 0) - round;
        }
    }

    /// <summary>An upright oval ring, for belts, collars and boot tops.</summary>
    private sealed class Hoop : Shape
    {
        private readonly Vector3 centre;
        private readonly float rx, rz, thick, high;
        private readonly Quaternion back;
        public Hoop(Vector3 centre, float rx, float rz, float thick, float high, Quaternion turn)
        {
            this.centre = centre;
            this.rx = rx;
            this.rz = rz;
            this.thick = thick;
            this.high = high;
            back = Quaternion.Conjugate(turn);
            // Thick and high are half sizes of the ring's oval cross-section, so both are added to
            // the larger radius for a turned ring.
            var extent = turn.IsIdentity ? new Vector3(rx + thick, high, rz + thick) : new Vector3(Math.Max(rx, rz) + thick + high);
            Min = centre - extent;
            Max = centre + extent;
        }
        public override float Distance(Vector3 p)
        {
            p = Vector3.Transform(p - centre, back);
            var flat = new Vector2(p.X / rx, p.Z / rz);
            float k0 = flat.Length(), k1 = new Vector2(flat.X / rx, flat.Y / rz).Length();
            // Signed distance to the oval line seen from above, found as in Ellipsoid, including
            // the answer for the centre.
            var side = k1 < 1e-6f ? -Math.Min(rx, rz) : k0 * (k0 - 1) / k1;
            var k = new Vector2(side / thick, p.Y / high).Length();
            // k is 1 on the surface. Scaling by the smaller half size avoids overstating the
            // distance where the cross-section is narrow.
            return (k - 1) * Math.Min(thick, high);
        }
    }

    private sealed class Formula : Shape
    {
        private readonly Func<Vector3, float> distance;
        public Formula(Func<Vector3, float> distance, Vector3 min, Vector3 max)
        {
            this.distance = distance;
            Min = min;
            Max = max;
        }
        /// <summary>
        /// The function runs afresh on each query, so a shape made by Clay.AsShape follows later
        /// strokes of its lump.
        /// </summary>
        public override float Distance(Vector3 p) => distance(p);
    }
}

/*
 * Sums squared distances to many planes in ten coefficients of a symmetric matrix, so that adding
 * two quadrics joins their plane sets at a fixed cost. Plane makes the terms for one plane, Error
 * evaluates the sum at a point, and Best solves for the point where it is smallest.
 */
using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>How far a point lies from a set of planes: the sum of the squares, weighted by area.</summary>
public readonly record struct Quadric(double Xx, double Xy, double Xz, double Xw, double Yy, double Yz, double Yw, double Zz, double Zw, double Ww, double Area)
{
    /// <summary>
    /// The normal must have unit length. Area is only carried along and added up; the weight alone
    /// scales the error.
    /// </summary>
    public static Quadric Plane(Vector3 normal, Vector3 point, double weight, double area = 0)
    {
        double x = normal.X, y = normal.Y, z = normal.Z, w = -Vector3.Dot(normal, point);
        return new(x * x * weight, x * y * weight, x * z * weight, x * w * weight, y * y * weight, y * z * weight, y * w * weight, z * z * weight, z * w * weight, w * w * weight, area);
    }

    public static Quadric operator +(in Quadric a, in Quadric b) => new(
        a.Xx + b.Xx, a.Xy + b.Xy, a.Xz + b.Xz, a.Xw + b.Xw, a.Yy + b.Yy, a.Yz + b.Yz, a.Yw + b.Yw, a.Zz + b.Zz, a.Zw + b.Zw, a.Ww + b.Ww, a.Area + b.Area);

    /// <summary>
    /// Rounding can push a tiny sum below zero, hence the floor. For the plane y = 2 with weight 3,
    /// the point y = 3 gives 27 - 36 + 12 = 3.
    /// </summary>
    public double Error(Vector3 p) => Math.Max(0,
        Xx * p.X * p.X + 2 * Xy * p.X * p.Y + 2 * Xz * p.X * p.Z + 2 * Xw * p.X + Yy * p.Y * p.Y + 2 * Yz * p.Y * p.Z + 2 * Yw * p.Y + Zz * p.Z * p.Z + 2 * Zw * p.Z + Ww);

    /// <summary>The point with the least error, if there is a clear one. With <paramref name="flatX"/> it stays in the middle plane.</summary>
    public bool Best(bool flatX, out Vector3 best)
    {
        best = default;
        if (flatX)
        {
            var d = Yy * Zz - Yz * Yz;
            // Nearly parallel planes leave the point undetermined. Comparing with the squared sum
            // keeps the test independent of the weights' size.
            if (Math.Abs(d) < 1e-4 * (Yy + Zz) * (Yy + Zz))
                return false;
            best = new Vector3(0, (float)((-Yw * Zz + Zw * Yz) / d), (float)((-Zw * Yy + Yw * Yz) / d));
            return true;
        }
        // Setting the gradient to zero gives three linear equations, solved here with cofactors;
        // symmetry means six are enough. The determinant grows with the cube of the weights, so
        // the limit uses the cube of the trace.
        double c0 = Yy * Zz - Yz * Yz, c1 = Xz * Yz - Xy * Zz, c2 = Xy * Yz - Xz * Yy, det = Xx * c0 + Xy * c1 + Xz * c2, trace = Xx + Yy + Zz;
        if (Math.Abs(det) < 1e-4 * trace * trace * trace)
            return false;
        double c3 = Xx * Zz - Xz * Xz, c4 = Xy * Xz - Xx * Yz, c5 = Xx * Yy - Xy * Xy;
        best = new Vector3((float)(-(c0 * Xw + c1 * Yw + c2 * Zw) / det), (float)(-(c1 * Xw + c3 * Yw + c4 * Zw) / det), (float)(-(c2 * Xw + c4 * Yw + c5 * Zw) / det));
        return true;
    }
}

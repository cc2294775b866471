using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>Turn, place and size of one bone against its parent.</summary>
public struct Joint
{
    public Quaternion Turn;
    public Vector3 Place;
    public Vector3 Size;

    public readonly Matrix4x4 Matrix
    {
        get
        {
            var matrix = Matrix4x4.CreateFromQuaternion(Turn);
            if (Size != Vector3.One)
                matrix = Matrix4x4.CreateScale(Size) * matrix;
            matrix.Translation = Place;
            return matrix;
        }
    }

    /// <summary>Between two turns on the shorter way, cheaper than an exact arc and just as good for neighbouring poses.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Quaternion Mix(Quaternion a, Quaternion b, float share)
    {
        Vector128<float> from = a.AsVector128(), to = b.AsVector128();
        if (Vector128.Dot(from, to) < 0)
            to = -to;
        var mixed = from + ((to - from) * share);
        return (mixed / MathF.Sqrt(Vector128.Dot(mixed, mixed))).AsQuaternion();
    }
}

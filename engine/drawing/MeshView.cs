/*
 * Offers its mesh as a single piece at the object's own place, or none without a mesh; setting
 * mesh or material drops the cached pieces through Renew.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh that was made at run time.</summary>
public sealed class MeshView : MeshDrawable
{
    public Mesh? Mesh
    {
        get;
        set
        {
            field = value;
            Renew();
        }
    }

    public Material? Material
    {
        get;
        set
        {
            field = value;
            Renew();
        }
    }

    internal override IEnumerable<MeshPiece> FindPieces() => Mesh is null ? [] : [new MeshPiece(Mesh, Matrix4x4.Identity, Material, null)];
}

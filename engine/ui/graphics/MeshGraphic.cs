using System.Numerics;

namespace Engine;

/// <summary>A corner of a mesh in the interface: place in the object's space around the pivot, place in the texture from 0 to 1 with y upwards.</summary>
public readonly record struct MeshCorner(Vector2 Position, Vector2 Place, Color Color);

/// <summary>Base of graphics that build quads of their own, such as particles on a window.</summary>
public abstract class MeshGraphic : Graphic
{
    private readonly List<MeshCorner> _corners = [];
    private bool _isOld = true;

    public virtual Texture? Texture { get; set; }

    /// <summary>Has the mesh built again before it is next painted.</summary>
    public void Rebuild() => _isOld = true;

    /// <summary>Adds four corners for each quad, in order around it.</summary>
    protected abstract void Build(List<MeshCorner> corners);

    protected override void Paint(Brush brush)
    {
        if (_isOld)
        {
            _isOld = false;
            _corners.Clear();
            Build(_corners);
        }
        if (Texture is null || Object.Rect is not { } rect)
            return;
        var area = rect.Area;
        for (var i = 0; i + 3 < _corners.Count; i += 4)
            brush.Quad(Texture, [Down(i), Down(i + 1), Down(i + 2), Down(i + 3)], [_corners[i].Place, _corners[i + 1].Place, _corners[i + 2].Place, _corners[i + 3].Place], _corners[i].Color.Times(Tint));

        Vector2 Down(int corner) => new(_corners[corner].Position.X - area.X, area.Top - _corners[corner].Position.Y);
    }
}

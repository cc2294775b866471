using System.Numerics;

namespace Engine;

/// <summary>A vertex of a mesh in the interface: place in the object's space around the pivot, place in the texture from 0 to 1 with y upwards.</summary>
public readonly record struct MeshVertex(Vector2 Position, Vector2 Place, Color Color);

/// <summary>Base of graphics that build quads of their own, such as particles on a window.</summary>
public abstract class MeshGraphic : Graphic
{
    private readonly List<MeshVertex> _vertices = [];
    private bool _isOld = true;

    public virtual Texture? Texture { get; set; }

    /// <summary>Has the mesh built again before it is next painted.</summary>
    public void Rebuild() => _isOld = true;

    /// <summary>Adds four vertices for each quad, in order around it.</summary>
    protected abstract void Build(List<MeshVertex> vertices);

    protected override void Paint(Brush brush)
    {
        if (_isOld)
        {
            _isOld = false;
            _vertices.Clear();
            Build(_vertices);
        }
        if (Texture is null || Object.Rect is not { } rect)
            return;
        var area = rect.Area;
        for (var i = 0; i + 3 < _vertices.Count; i += 4)
            brush.Quad(Texture, [Down(i), Down(i + 1), Down(i + 2), Down(i + 3)],
                [_vertices[i].Place, _vertices[i + 1].Place, _vertices[i + 2].Place, _vertices[i + 3].Place], _vertices[i].Color.Times(Tint));

        Vector2 Down(int vertex) => new(_vertices[vertex].Position.X - area.X, area.Top - _vertices[vertex].Position.Y);
    }
}

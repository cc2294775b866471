using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>The squares of one kind: those that lie on cells now, and those that wait.</summary>
internal sealed class CellSquares(SceneObject parent, string name, Mesh square, Material? material)
{
    private const float Height = 0.01f;

    private readonly Queue<SceneObject> _unused = new();
    private readonly List<SceneObject> _used = [];
    private readonly List<Cell> _cells = [];

    public static SceneObject Make(SceneObject parent, string name, Mesh square, Material? material)
    {
        var made = new SceneObject(name, parent);
        made.SetActive(false);
        var view = made.Add<MeshView>();
        (view.Mesh, view.Material, view.CastsShadow) = (square, material, false);
        return made;
    }

    public void Reserve(int count)
    {
        while (_unused.Count < count)
            _unused.Enqueue(Make(parent, name, square, material));
    }

    public void Show(IEnumerable<Cell> cells)
    {
        // The cells may belong to whoever answers to this.
        _cells.Clear();
        _cells.AddRange(cells);
        // PERF: squares that stay in use are not switched off and on again.
        while (_used.Count > _cells.Count)
            Release(_used.Count - 1);
        Reserve(_cells.Count - _used.Count);
        while (_used.Count < _cells.Count)
        {
            var next = _unused.Dequeue();
            _used.Add(next);
            next.SetActive(true);
        }
        for (var i = 0; i < _cells.Count; i++)
            _used[i].LocalPosition = _cells[i].ToVector3() + new Vector3(0, Height, 0);
    }

    public void Clear() => Show([]);

    private void Release(int index)
    {
        var square = _used[index];
        _used.RemoveAt(index);
        square.SetActive(false);
        _unused.Enqueue(square);
    }
}

/*
 * Shows each line as a thin strip under one shared parent object, which the first line creates and
 * Clear destroys. The segments are also kept as plain data for readers. Outside the editor nothing
 * is recorded or shown.
 */
using System.Numerics;

namespace Engine;

/// <summary>Level lines that help in the editor. They stay until they are cleared.</summary>
public sealed class Gizmos : WorldSystem
{
    private const float Width = 0.05f;

    private readonly List<(Vector3 From, Vector3 To, Color Color)> _lines = [];
    /// <summary>
    /// One unit wide around x = 0 and one long from z = 0 to 1, so the line's scale sizes it: a
    /// distance of 5 gives 0.05 by 5.
    /// </summary>
    private readonly Mesh _strip = new() { Vertices = [new(-0.5f, 0, 1), new(0.5f, 0, 1), new(0.5f, 0, 0), new(-0.5f, 0, 0)], Triangles = [0, 1, 2, 0, 2, 3] };
    private SceneObject? _shown;

    public IReadOnlyList<(Vector3 From, Vector3 To, Color Color)> Lines => _lines;

    public override void Begin() => _strip.RecalculateNormals();

    public void DrawLine(Vector3 from, Vector3 to, Color color)
    {
        if (!World.Settings.IsEditor)
            return;
        _lines.Add((from, to, color));
        var line = new SceneObject("line", _shown = _shown.Alive() ?? new SceneObject("gizmos")) { Position = from, LocalScale = new Vector3(Width, 1, Vector3.Distance(from, to)) };
        line.LookAt(to);
        var view = line.Add<MeshView>();
        (view.Mesh, view.Material, view.CastsShadow) = (_strip, new Material { Look = MaterialLook.Flat, Color = color }, false);
    }

    public void Clear()
    {
        _lines.Clear();
        _shown.Alive()?.Destroy();
        _shown = null;
    }
}

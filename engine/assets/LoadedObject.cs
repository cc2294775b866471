using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Something that a world holds in memory. Pictures, meshes and sounds count their data; the size of all else is a guess from its fields.</summary>
public readonly record struct LoadedObject(object Object, string Name, int Id, int Bytes)
{
    private const int Header = 16, Field = 8, Vertex = 32;

    /// <summary>All assets with their parts, and all objects of the scenes with their components, active or not.</summary>
    public static IEnumerable<LoadedObject> All(World world) =>
        world.Assets.Loaded.Concat<object>(world.Scenes.Roots).SelectMany(WithParts).Distinct(ReferenceEqualityComparer.Instance).Select(one => Of(one!));

    private static IEnumerable<object> WithParts(object whole)
    {
        IEnumerable<object?> parts = whole switch
        {
            SceneObject thing => [.. thing.Components, .. thing.Children],
            Model model => model.Parts.Select(part => part.Mesh),
            MeshView view => [view.Mesh, view.Material],
            Material material => [material.Picture],
            Sound sound => sound.Variants,
            _ => [],
        };
        return parts.OfType<object>().SelectMany(WithParts).Prepend(whole);
    }

    private static LoadedObject Of(object one) =>
        new(one, (one as Thing)?.Name ?? (one as Mesh)?.Name ?? one.ToString() ?? "", (one as Thing)?.Id ?? RuntimeHelpers.GetHashCode(one), one switch
        {
            Texture picture => picture.Width * picture.Height * sizeof(int),
            Mesh mesh => (mesh.Vertices.Length * Vertex) + (mesh.Triangles.Length * sizeof(int)),
            Recording recording => recording.Bytes.Length,
            TextAsset text => text.Bytes.Length + (text.Text.Length * sizeof(char)),
            _ => Header + (Field * one.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Length),
        });
}

using System.IO;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Looks;

/// <summary>Where a villager works, in the game's axes.</summary>
/// <param name="Kind">The type of working place that it is for, or "default".</param>
internal sealed record ModelSpot(string Kind, string Activity, float X, float Z, int Turn);

/// <summary>The parts, anchors and shapes in a glTF binary.</summary>
internal static class ModelParts
{
    private const int Header = 12, ChunkHead = 8;

    public static IEnumerable<string> Of(string file) => Read(file, true);

    /// <summary>The named places where there is nothing to see.</summary>
    public static IEnumerable<string> AnchorsOf(string file) => Read(file, false);

    /// <summary>Anchors that are named "spot KIND ACTIVITY DEGREES".</summary>
    public static IEnumerable<ModelSpot> SpotsOf(string file) =>
        from node in JsonNode.Parse(ModelText.Read(file))!["nodes"]?.AsArray() ?? []
        let words = ((string?)node["name"] ?? "").Split(' ')
        where words is ["spot", _, _, _]
        let place = node["translation"]?.AsArray().Select(number => (float)number!).ToArray() ?? node["matrix"]?.AsArray().Skip(12).Select(number => (float)number!).ToArray() ?? new float[3]
        select new ModelSpot(words[1], words[2], 0 - place[0], place[2], int.Parse(words[3].Split('_')[0]));

    /// <summary>The corners of its triangles in the game's axes, three by three, without grass and flames, which one walks through.</summary>
    public static Vector3[] SolidOf(string file) =>
    [
        .. from node in ModelRoot.Load(file, new ReadSettings { Validation = SharpGLTF.Validation.ValidationMode.Skip }).LogicalNodes
           let place = node.WorldMatrix * Matrix4x4.CreateScale(-1, 1, 1)
           from surface in node.Mesh?.Primitives ?? []
           where surface.Material?.Name is not ("grass" or "grass-tall" or "glow")
           let corners = surface.GetVertexAccessor("POSITION").AsVector3Array()
           from index in surface.GetIndices()
           select Vector3.Transform(corners[(int)index], place),
    ];

    private static IEnumerable<string> Read(string file, bool hasMesh)
    {
        var bytes = File.ReadAllBytes(file);
        using var text = JsonDocument.Parse(bytes.AsMemory(Header + ChunkHead, BitConverter.ToInt32(bytes, Header)));
        return text.RootElement.TryGetProperty("nodes", out var nodes)
            ? [.. nodes.EnumerateArray().Where(node => node.TryGetProperty("mesh", out _) == hasMesh && node.TryGetProperty("name", out _)).Select(node => node.GetProperty("name").GetString()!)]
            : [];
    }
}

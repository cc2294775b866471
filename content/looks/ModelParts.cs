using System.IO;
using System.Text.Json;

namespace Tuppets.Content.Looks;

/// <summary>Names of the parts and anchors in a glTF binary, without reading its shapes.</summary>
static class ModelParts
{
    const int Header = 12, ChunkHead = 8;

    public static IEnumerable<string> Of(string file) => Read(file, true);

    /// <summary>The named places where there is nothing to see.</summary>
    public static IEnumerable<string> AnchorsOf(string file) => Read(file, false);

    static IEnumerable<string> Read(string file, bool hasMesh)
    {
        var bytes = File.ReadAllBytes(file);
        using var text = JsonDocument.Parse(bytes.AsMemory(Header + ChunkHead, BitConverter.ToInt32(bytes, Header)));
        return text.RootElement.TryGetProperty("nodes", out var nodes)
            ? [.. nodes.EnumerateArray().Where(node => node.TryGetProperty("mesh", out _) == hasMesh && node.TryGetProperty("name", out _)).Select(node => node.GetProperty("name").GetString()!)]
            : [];
    }
}

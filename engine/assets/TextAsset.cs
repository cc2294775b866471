namespace Engine;

/// <summary>A built-in text, or any file read as bytes.</summary>
public sealed class TextAsset(byte[] bytes, string text) : Asset
{
    public byte[] Bytes { get; } = bytes;

    public string Text { get; } = text;
}

internal sealed class TextAssetReader : IAssetReader<TextAsset>
{
    public IReadOnlyList<string> Endings { get; } = [".txt", ".xml", ".json", ".csv", ".tsv", ".bytes"];

    public TextAsset Read(AssetFile file, World world) => new(file.Bytes, file.Text);
}

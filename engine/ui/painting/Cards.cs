using System.Text.Json;

namespace Engine;

/// <summary>Pictures of what stands in the park. They are many and large, so each has a file of its own and is read when it is first asked for.</summary>
internal sealed class Cards(World world)
{
    private const string Folder = "Atlas/Cards/";
    private const string CloseUpFolder = Folder + "close/";
    private const float PixelsPerUnit = 2;

    private readonly Dictionary<string, Sprite?> _sprites = [];
    private Dictionary<string, string>? _pictures;

    private Dictionary<string, string> Pictures => _pictures ??= world.Assets.TryLoad<TextAsset>(Folder + "names") is { } names
        ? JsonSerializer.Deserialize<Dictionary<string, string>>(names.Text)!
        : [];

    /// <summary>The picture that a name stands for: a file of this folder, or another name in the atlas. Several names can share one.</summary>
    public string? PictureOf(string name) => Pictures.GetValueOrDefault(name);

    public Sprite? Load(string file)
    {
        if (_sprites.TryGetValue(file, out var known))
            return known;
        if (world.Assets.TryLoad<AtlasPage>(Folder + file) is not { } picture)
            return _sprites[file] = null;
        var sprite = new Sprite(file[(file.LastIndexOf('/') + 1)..]) { CloseUp = CloseUpFolder + file };
        sprite.Place(picture, new Area(0, 0, picture.Width, picture.Height), PixelsPerUnit);
        return _sprites[file] = sprite;
    }
}

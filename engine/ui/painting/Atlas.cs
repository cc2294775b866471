using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>
/// All frames, icons and letters of the interface. They are baked for three sizes of screen; the sprites stay the same when another set is taken.
/// </summary>
public sealed class Atlas
{
    private const int LargestSet = 3;
    private const string IconFolder = "sprites/icons/";

    private readonly World _world;
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly Dictionary<int, Glyph> _glyphs = [];
    private readonly Dictionary<string, int> _symbols = [];
    private readonly Dictionary<(int, int), float> _kerning = [];
    private readonly Cards _cards;
    private readonly CloseUps _closeUps;
    // The page of another set, until it is unpacked.
    private AtlasPage? _next;

    internal Atlas(World world)
    {
        _world = world;
        _cards = new Cards(world);
        _closeUps = new CloseUps(world);
        Read();
    }

    /// <summary>Value of a letter's field on its outline.</summary>
    internal float Edge { get; private set; } = 0.7f;

    /// <summary>Width of the field's ramp in em.</summary>
    internal float Range { get; private set; } = 0.3f;

    /// <summary>Height of a capital letter in em.</summary>
    internal float CapHeight { get; private set; } = 0.727f;

    internal float Scale { get; private set; } = 1;

    internal int Set { get; private set; } = 1;

    internal Texture? Page { get; private set; }

    internal Sprite? White { get; private set; }

    internal Sprite? Disc { get; private set; }

    internal Sprite? Ramp { get; private set; }

    /// <summary>Grows when another set is taken, since all places in the textures change.</summary>
    internal int Version { get; private set; }

    /// <summary>The sprite of a name or of a path like "Sprites/Icons/Products/icon_product_wood"; case doesn't matter.</summary>
    public Sprite? Find(string path)
    {
        var name = path.ToLowerInvariant();
        if (name.StartsWith(IconFolder, StringComparison.Ordinal))
            name = name[IconFolder.Length..];
        if (_sprites.TryGetValue(name, out var sprite))
            return sprite;
        return _cards.PictureOf(name) is { } picture ? _sprites.GetValueOrDefault(picture) ?? _cards.Load(picture) : null;
    }

    /// <summary>Looks only through what has been loaded.</summary>
    internal Sprite? FindAtHand(string name) => _sprites.GetValueOrDefault(name);

    /// <summary>The print of a sprite to draw so many pixels wide.</summary>
    internal Sprite PrintOf(Sprite sprite, float pixels) => _closeUps.Choose(sprite, pixels, mayRead: _next is null);

    internal bool TrySymbol(string name, out int code) => _symbols.TryGetValue(name, out code);

    internal Glyph Letter(int code)
    {
        if (_glyphs.TryGetValue(code, out var glyph))
            return glyph;
        // A letter with an accent that the font lacks is better read without it than not at all.
        var plain = Rune.IsValid(code) ? char.ConvertFromUtf32(code).Normalize(NormalizationForm.FormD)[0] : '?';
        glyph = _glyphs.GetValueOrDefault(plain, _glyphs.GetValueOrDefault('?', new Glyph(0, 0, 0, 0, 0, 0, 0, 0, 0.6f)));
        _glyphs[code] = glyph;
        return glyph;
    }

    internal float Kerning(int left, int right) => _kerning.Count == 0 ? 0 : _kerning.GetValueOrDefault((left, right));

    /// <summary>
    /// Takes the smallest set that needs no enlarging on a canvas of that many pixels a unit.
    /// A set that is already seen stays until another thread has unpacked the new one.
    /// </summary>
    internal void Fit(float canvasScale)
    {
        // Unpacking can't be broken off.
        if (_next is { IsUnpacking: true })
            return;
        var wanted = 1;
        while (wanted < LargestSet && wanted < canvasScale - 0.01f)
            wanted++;
        while (wanted > 1 && !_world.Assets.Has<AtlasPage>(FileOf(wanted)))
            wanted--;
        var next = wanted == Set ? null : _world.Assets.TryLoad<AtlasPage>(FileOf(wanted));
        if (_next != null && _next != next)
            _world.Assets.Release(_next);
        _next = next;
        if (wanted == Set)
            return;
        if (next != null && Page is AtlasPage { IsOnGpu: true })
        {
            next.DecodeAhead();
            if (next.IsUnpacking)
                return;
        }
        _next = null;
        var before = FileOf(Set);
        Set = wanted;
        Read();
        if (_world.Assets.TryLoad<AtlasPage>(before) is { } old)
            _world.Assets.Release(old);
    }

    private static string FileOf(int set) => $"Atlas/ui{set}";

    private void Read()
    {
        var path = FileOf(Set);
        if (_world.Assets.TryLoad<TextAsset>(path) is not { } index || _world.Assets.TryLoad<AtlasPage>(path) is not { } texture)
        {
            _world.Log.Warn($"There is no atlas \"{path}\"; the interface stays without pictures and letters.");
            return;
        }
        texture.DecodeAhead();
        _closeUps.Fit(isSmallScreen: Set == 1);
        var file = JsonSerializer.Deserialize<IndexFile>(index.Text, JsonSerializerOptions.Web)!;
        foreach (var (name, v) in file.Sprites)
        {
            if (!_sprites.TryGetValue(name, out var sprite))
                _sprites[name] = sprite = new Sprite(name[(name.LastIndexOf('/') + 1)..]);
            (sprite.Pad, sprite.Border, sprite.IsTiled) = (v[4], new Vector4(v[5], v[6], v[7], v[8]), v[9] > 0);
            sprite.CloseUp = file.CloseUps.GetValueOrDefault(name);
            sprite.Place(texture, new Area(v[0], v[1], v[2], v[3]), v.Length > 10 ? v[10] : file.Scale);
        }
        Version++;
        (Scale, Edge, Range, Page) = (file.Scale, file.Edge, file.Range, texture);
        (White, Disc, Ramp) = (_sprites.GetValueOrDefault("white"), _sprites.GetValueOrDefault("field"), _sprites.GetValueOrDefault("ramp"));
        _glyphs.Clear();
        foreach (var (code, v) in file.Glyphs)
            _glyphs[int.Parse(code, CultureInfo.InvariantCulture)] = new Glyph(v[0], v[1], v[2], v[3], v[4], v[5], v[6], v[7], v[8]);
        foreach (var (name, code) in file.Symbols)
            _symbols[name] = code;
        foreach (var (pair, amount) in file.Kerning)
            _kerning[(pair[0], pair[1])] = amount;
    }

    private sealed class IndexFile
    {
        public float Scale { get; set; } = 1;

        public float Edge { get; set; }

        public float Range { get; set; }

        public Dictionary<string, int> Symbols { get; set; } = [];

        public Dictionary<string, float[]> Sprites { get; set; } = [];

        public Dictionary<string, string> CloseUps { get; set; } = [];

        public Dictionary<string, float[]> Glyphs { get; set; } = [];

        public Dictionary<string, float> Kerning { get; set; } = [];
    }
}

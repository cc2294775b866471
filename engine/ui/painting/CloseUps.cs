namespace Engine;

/// <summary>Finer prints of icons and cards, for where they are shown enlarged. Each is read when it is first needed; only the latest stay on the GPU.</summary>
internal sealed class CloseUps(World world)
{
    /// <summary>More than any window shows at once.</summary>
    private const int Kept = 40;

    /// <summary>So much enlarging goes unnoticed.</summary>
    private const float Tolerance = 1.15f;

    private readonly Dictionary<string, Sprite?> _sprites = [];
    private readonly List<Sprite> _latest = [];
    private bool _areHalved;

    /// <summary>Small screens make do with half the size, which needs a quarter of the memory.</summary>
    public void Fit(bool isSmallScreen)
    {
        if (_areHalved == isSmallScreen)
            return;
        _areHalved = isSmallScreen;
        foreach (var sprite in _sprites.Values.OfType<Sprite>())
            world.Assets.Release(sprite.Texture!);
        _sprites.Clear();
        _latest.Clear();
    }

    /// <summary>The print to draw so many pixels wide: the sprite itself as long as it is fine enough, or as nothing may be read.</summary>
    public Sprite Choose(Sprite sprite, float pixels, bool mayRead)
    {
        if (sprite.CloseUp is not { } file || pixels <= sprite.Pixels.Width * Tolerance)
            return sprite;
        var isKnown = _sprites.TryGetValue(file, out var fine);
        if (!isKnown && !mayRead)
            return sprite;
        if (!isKnown)
            _sprites[file] = fine = Load(file, sprite);
        if (fine is null || fine.Pixels.Width <= sprite.Pixels.Width)
            return sprite;
        _latest.Remove(fine);
        _latest.Add(fine);
        if (_latest.Count > Kept)
        {
            _latest[0].Texture!.Release();
            _latest.RemoveAt(0);
        }
        return fine;
    }

    private Sprite? Load(string file, Sprite sprite)
    {
        if (world.Assets.TryLoad<AtlasPage>(file) is not { } picture)
            return null;
        if (_areHalved)
            picture.Halve();
        return new Sprite(picture, sprite.Name, picture.Width / sprite.Size.X);
    }
}

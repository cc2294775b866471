using System.Numerics;
using Engine;

namespace Tuppets.Ui;

/// <summary>A picture that fills its rectangle whatever shape that has. It fades in over the one that was shown before.</summary>
public class Backdrop : Graphic
{
    private const float FadeSeconds = 0.9f;

    [ThreadStatic]
    private static Texture? _last;

    [ThreadStatic]
    private static HashSet<Texture>? _loaded;

    private Texture? _texture;
    private Texture? _before;
    private float _shown;

    /// <summary>The picture that was shown last; none once it has been forgotten.</summary>
    internal static Texture? Last => _last.Alive();

    /// <summary>Path of the picture.</summary>
    public string Picture { get; set; } = "";

    /// <summary>Lets go of all pictures that were shown: they are large, and seldom needed again.</summary>
    internal static void Forget(World world)
    {
        foreach (var texture in _loaded ?? [])
            world.Assets.Release(texture);
        (_last, _loaded) = (null, null);
    }

    protected override void OnEnable()
    {
        _texture = World.Assets.Load<Texture>(Picture);
        if (_texture != null)
            (_loaded ??= []).Add(_texture);
        _before = Last;
        _last = _texture;
        _shown = _before is null ? 1 : 0;
    }

    protected override void OnDisable() => (_texture, _before) = (null, null);

    protected override void Update()
    {
        _shown = Math.Min(1, _shown + (World.Time.RealDelta / FadeSeconds));
        if (_shown >= 1)
            _before = null;
    }

    protected override void Paint(Brush brush)
    {
        if (_before != null)
            Cover(brush, _before, Tint);
        if (_texture != null)
            Cover(brush, _texture, Tint.WithAlpha(_shown));
    }

    // What reaches beyond the rectangle is left out on both sides alike.
    internal static void Cover(Brush brush, Texture texture, Color tint)
    {
        var size = brush.Size;
        var part = size / (new Vector2(texture.Width, texture.Height) * Math.Max(size.X / texture.Width, size.Y / texture.Height)) / 2;
        var (low, high) = (new Vector2(0.5f) - part, new Vector2(0.5f) + part);
        brush.Quad(texture, [Vector2.Zero, new Vector2(size.X, 0), size, new Vector2(0, size.Y)], [new Vector2(low.X, high.Y), high, new Vector2(high.X, low.Y), low], tint);
    }
}

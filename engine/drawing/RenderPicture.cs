using Raylib_cs;

namespace Engine;

/// <summary>A picture that a camera draws into, see-through where nothing stands. It has a size without a window too, but no content.</summary>
public sealed class RenderPicture(int width, int height, int depth = 24) : Texture(width, height, [])
{
    private RenderTexture2D _target;

    /// <summary>Bits that tell near from far.</summary>
    public int Depth { get; } = depth;

    public bool IsReleased { get; private set; }

    public override uint OnGpu => Target?.Texture.Id ?? 0;

    internal RenderTexture2D? Target
    {
        get
        {
            if (_target.Id == 0 && !IsReleased && Raylib.IsWindowReady())
            {
                // Four points for each one that is shown, which smooths the edges.
                _target = Raylib.LoadRenderTexture(Width * 2, Height * 2);
                Raylib.SetTextureFilter(_target.Texture, TextureFilter.Bilinear);
            }
            return _target.Id == 0 ? null : _target;
        }
    }

    /// <summary>An empty picture of the same kind.</summary>
    public RenderPicture Twin() => new(Width, Height, Depth) { Name = Name };

    public override void Release()
    {
        if (_target.Id != 0 && Raylib.IsWindowReady())
            Raylib.UnloadRenderTexture(_target);
        _target = default;
        IsReleased = true;
    }
}

using Raylib_cs;

namespace Engine;

/// <summary>The painted ground: a picture for each slot, made when a page first needs it. Only baking needs depths, so all share one buffer.</summary>
internal sealed class GroundPictures(int points) : IDisposable
{
    private readonly Dictionary<(int, int), uint> _textures = [];
    private uint _frame;

    public uint this[LandPage page] => _textures[LandLight.SlotOf(page)];

    /// <summary>The framebuffer that draws into the picture of that page.</summary>
    public unsafe uint Open(LandPage page)
    {
        const PixelFormat format = PixelFormat.UncompressedR8G8B8A8;
        if (_frame == 0)
        {
            _frame = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(_frame, Rlgl.LoadTextureDepth(points, points, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        }
        if (!_textures.TryGetValue(LandLight.SlotOf(page), out var id))
        {
            _textures[LandLight.SlotOf(page)] = id = Rlgl.LoadTexture(null, points, points, format, 1);
            var texture = new Texture2D { Id = id, Width = points, Height = points, Mipmaps = 1, Format = format };
            Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        }
        Rlgl.FramebufferAttach(_frame, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        return _frame;
    }

    public void Dispose()
    {
        // It takes its depths with it.
        if (_frame != 0)
            Rlgl.UnloadFramebuffer(_frame);
        foreach (var texture in _textures.Values)
            Rlgl.UnloadTexture(texture);
        _textures.Clear();
        _frame = 0;
    }
}

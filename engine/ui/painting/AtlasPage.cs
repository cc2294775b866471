using System.Threading.Tasks;
using Raylib_cs;

namespace Engine;

/// <summary>A picture file of the interface. Its size is known at once; it reaches the GPU when it is first drawn, with mipmaps for small screens.</summary>
internal sealed class AtlasPage : Texture
{
    private readonly AssetFile _file;
    private readonly bool _isPremultiplied;
    private Texture2D _onGpu;
    private Task<Image>? _decoding;
    private bool _isHalved;

    private AtlasPage(AssetFile file, int width, int height, bool isPremultiplied)
        : base(width, height, []) => (_file, _isPremultiplied) = (file, isPremultiplied);

    public override uint OnGpu
    {
        get
        {
            if (_onGpu.Id == 0 && Raylib.IsWindowReady())
                Upload();
            return _onGpu.Id;
        }
    }

    public bool IsOnGpu => _onGpu.Id != 0;

    /// <summary>Another thread is still at it: drawing the page now would wait.</summary>
    public bool IsUnpacking => _decoding is { IsCompleted: false };

    /// <summary>The atlas is stored with its colours already multiplied by their alpha, single files are not.</summary>
    public static AtlasPage Of(AssetFile file, bool isPremultiplied = true)
    {
        var (width, height) = SizeOf(file.Bytes);
        return new AtlasPage(file, width, height, isPremultiplied);
    }

    /// <summary>The page keeps no pixels, so its file is read anew.</summary>
    public Texture ReadPixels() => FromFile(_file.Bytes);

    /// <summary>Only the copy of half its width and height goes to the GPU. To be called before it is drawn.</summary>
    public void Halve()
    {
        if (_isHalved)
            return;
        _isHalved = true;
        (Width, Height) = (Math.Max(1, Width / 2), Math.Max(1, Height / 2));
    }

    /// <summary>Has another thread unpack a large picture that will be drawn for sure.</summary>
    public void DecodeAhead()
    {
        if (_onGpu.Id == 0 && Raylib.IsWindowReady())
            _decoding ??= Task.Run(Decode);
    }

    public override void Release()
    {
        if (_decoding != null)
            Raylib.UnloadImage(_decoding.GetAwaiter().GetResult());
        _decoding = null;
        if (_onGpu.Id != 0 && Raylib.IsWindowReady())
            Raylib.UnloadTexture(_onGpu);
        _onGpu = default;
    }

    private Image Decode()
    {
        var image = Raylib.LoadImageFromMemory(".png", _file.Bytes);
        _file.Forget();
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        if (!_isPremultiplied)
            Raylib.ImageAlphaPremultiply(ref image);
        Raylib.ImageFlipVertical(ref image);
        MipmapBuilder.AddTo(ref image);
        return image;
    }

    private unsafe void Upload()
    {
        var image = _decoding?.GetAwaiter().GetResult() ?? Decode();
        _decoding = null;
        var shown = image;
        if (_isHalved && image.Mipmaps > 1)
            shown = image with { Data = (uint*)image.Data + (image.Width * image.Height), Width = Width, Height = Height, Mipmaps = image.Mipmaps - 1 };
        _onGpu = Raylib.LoadTextureFromImage(shown);
        Raylib.UnloadImage(image);
        Raylib.SetTextureFilter(_onGpu, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(_onGpu, TextureWrap.Clamp);
    }
}

internal sealed class AtlasPageReader : IAssetReader<AtlasPage>
{
    public IReadOnlyList<string> Endings { get; } = [".png"];

    public AtlasPage Read(AssetFile file, World world) => AtlasPage.Of(file);
}

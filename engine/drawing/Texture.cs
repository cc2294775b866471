using System.Runtime.CompilerServices;
using System.Threading;
using Raylib_cs;

namespace Engine;

public enum PictureFormat
{
    Png,
    Jpeg,
}

/// <summary>A picture whose points can be read and written. Point (0, 0) is the lower left one. It reaches the GPU when it is first drawn.</summary>
public class Texture : Asset
{
    private static int _lastStamp;

    private Color[] _pixels;
    private uint _onGpu;
    private bool _isChanged = true;

    public Texture(int width, int height)
        : this(width, height, new Color[width * height])
    {
    }

    private protected Texture(int width, int height, Color[] pixels)
    {
        Width = width;
        Height = height;
        _pixels = pixels;
    }

    public int Width { get; private protected set; }

    public int Height { get; private protected set; }

    /// <summary>Whether it is smoothed where it is drawn larger or smaller.</summary>
    public bool IsSmooth { get; set; } = true;

    /// <summary>Whether it goes on beyond its edges.</summary>
    public bool IsRepeated { get; set; }

    /// <summary>Another number for every content that any texture ever had, so that what shows it is painted again.</summary>
    internal int Stamp { get; private set; } = Interlocked.Increment(ref _lastStamp);

    /// <summary>Its number on the GPU; 0 without a window.</summary>
    public virtual uint OnGpu
    {
        get
        {
            if (_isChanged && Raylib.IsWindowReady())
                Upload();
            return _onGpu;
        }
    }

    /// <summary>Reads a PNG file, or a JPEG one where the graphics library knows the format.</summary>
    public static Texture FromFile(byte[] bytes)
    {
        var texture = new Texture(0, 0);
        return texture.Load(bytes) ? texture : throw new FormatException("This is no picture.");
    }

    /// <summary>Takes over size and points of a picture file; false when it is none.</summary>
    public unsafe bool Load(byte[] bytes)
    {
        // Without a window nobody else has asked for quiet.
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var image = Raylib.LoadImageFromMemory(bytes is [0xFF, 0xD8, ..] ? ".jpg" : ".png", bytes);
        if (image.Data == null)
            return false;
        // The library converts by way of floats, which takes long and four times the memory.
        if (image.Format != PixelFormat.UncompressedR8G8B8)
            Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        Width = image.Width;
        Height = image.Height;
        _pixels = Upright((byte*)image.Data, Width, Height, image.Format == PixelFormat.UncompressedR8G8B8 ? 3 : 4);
        Raylib.UnloadImage(image);
        Apply();
        return true;
    }

    public Color GetPixel(int x, int y) => _pixels[(y * Width) + x];

    public void SetPixel(int x, int y, Color colour) => _pixels[(y * Width) + x] = colour;

    public Color[] GetPixels() => [.. _pixels];

    public Color[] GetPixels(int x, int y, int width, int height)
    {
        var block = new Color[width * height];
        for (var row = 0; row < height; row++)
            Array.Copy(_pixels, ((y + row) * Width) + x, block, row * width, width);
        return block;
    }

    public void SetPixels(int x, int y, int width, int height, ReadOnlySpan<Color> block)
    {
        for (var row = 0; row < height; row++)
            block.Slice(row * width, width).CopyTo(_pixels.AsSpan(((y + row) * Width) + x, width));
    }

    /// <summary>The colour at a share of width and height, mixed from the four points around it.</summary>
    public Color Sample(float u, float v)
    {
        float x = (u * Width) - 0.5f, y = (v * Height) - 0.5f;
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        Color At(int column, int row) => GetPixel(Math.Clamp(column, 0, Width - 1), Math.Clamp(row, 0, Height - 1));
        return Color.Mix(
            Color.Mix(At(left, low), At(left + 1, low), x - left),
            Color.Mix(At(left, low + 1), At(left + 1, low + 1), x - left),
            y - low);
    }

    /// <summary>Shows what has been written since the last call.</summary>
    public void Apply()
    {
        _isChanged = true;
        Stamp = Interlocked.Increment(ref _lastStamp);
    }

    public unsafe byte[] Encode(PictureFormat format = PictureFormat.Png)
    {
        if (format == PictureFormat.Jpeg)
            throw new NotSupportedException("The graphics library writes no JPEG files.");
        fixed (Color* data = _pixels)
        {
            var image = new Image { Data = data, Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            var upright = Raylib.ImageCopy(image);
            Raylib.ImageFlipVertical(ref upright);
            var size = 0;
            sbyte* bytes;
            fixed (byte* ending = ".png\0"u8)
                bytes = (sbyte*)Raylib.ExportImageToMemory(upright, (sbyte*)ending, &size);
            Raylib.UnloadImage(upright);
            var file = new ReadOnlySpan<byte>(bytes, size).ToArray();
            Raylib.MemFree(bytes);
            return file;
        }
    }

    public override void Release()
    {
        if (_onGpu != 0 && Raylib.IsWindowReady())
            Rlgl.UnloadTexture(_onGpu);
        _onGpu = 0;
        _isChanged = true;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static unsafe Color[] Upright(byte* point, int width, int height, int channels)
    {
        var pixels = new Color[width * height];
        for (var y = height - 1; y >= 0; y--)
        {
            for (var x = 0; x < width; x++, point += channels)
                pixels[(y * width) + x] = new Color(point[0], point[1], point[2], channels == 4 ? point[3] : byte.MaxValue);
        }
        return pixels;
    }

    private unsafe void Upload()
    {
        _isChanged = false;
        if (_onGpu != 0)
            Rlgl.UnloadTexture(_onGpu);
        fixed (Color* data = _pixels)
            _onGpu = Rlgl.LoadTexture(data, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
        var texture = new Texture2D { Id = _onGpu, Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        Raylib.SetTextureFilter(texture, IsSmooth ? TextureFilter.Bilinear : TextureFilter.Point);
        Raylib.SetTextureWrap(texture, IsRepeated ? TextureWrap.Repeat : TextureWrap.Clamp);
    }
}

internal sealed class TextureReader : IAssetReader<Texture>
{
    public IReadOnlyList<string> Endings { get; } = [".png", ".jpg"];

    public Texture Read(AssetFile file, World world) => Texture.FromFile(file.Bytes);

    /// <summary>A chequered square that nobody overlooks.</summary>
    public Texture StandIn(string path, World world)
    {
        var texture = new Texture(8, 8) { IsSmooth = false, Name = path };
        for (var i = 0; i < 64; i++)
            texture.SetPixel(i % 8, i / 8, ((i % 8 / 4) + (i / 32)) % 2 == 0 ? new Color(240, 127, 155) : new Color(53, 35, 31));
        return texture;
    }
}

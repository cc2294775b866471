using System.Buffers.Binary;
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

    private Color[]? _pixels;
    // Where its points can be read again, as long as nobody has written into them. So they needn't stay in memory.
    private AssetFile? _file;
    // Read ahead of the first drawing, outside the managed heap, which is slow to give such large arrays back.
    private Image _ahead;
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

    private Texture(AssetFile file)
    {
        _file = file;
        if (file.Bytes is [0x89, (byte)'P', (byte)'N', (byte)'G', ..] and { Length: > 24 })
        {
            (Width, Height) = SizeOf(file.Bytes);
            return;
        }
        Unpack();
        (Width, Height) = _ahead.Width > 0 ? (_ahead.Width, _ahead.Height) : throw new FormatException("This is no picture.");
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

    private Color[] Pixels => _pixels ??= ReadAgain();

    /// <summary>Reads a PNG file, or a JPEG one where the graphics library knows the format.</summary>
    public static Texture FromFile(byte[] bytes)
    {
        var texture = new Texture(0, 0);
        return texture.Load(bytes) ? texture : throw new FormatException("This is no picture.");
    }

    /// <summary>A picture file whose points are read when they are needed.</summary>
    internal static Texture Of(AssetFile file) => new(file);

    /// <summary>Takes over size and points of a picture file; false when it is none.</summary>
    public bool Load(byte[] bytes)
    {
        if (Read(bytes) is not var (width, height, pixels))
            return false;
        (Width, Height, _pixels, _file) = (width, height, pixels, null);
        Apply();
        return true;
    }

    public Color GetPixel(int x, int y) => Pixels[(y * Width) + x];

    public void SetPixel(int x, int y, Color colour) => Written()[(y * Width) + x] = colour;

    public Color[] GetPixels() => [.. Pixels];

    public Color[] GetPixels(int x, int y, int width, int height)
    {
        var block = new Color[width * height];
        for (var row = 0; row < height; row++)
            Array.Copy(Pixels, ((y + row) * Width) + x, block, row * width, width);
        return block;
    }

    public void SetPixels(int x, int y, int width, int height, ReadOnlySpan<Color> block)
    {
        var pixels = Written();
        for (var row = 0; row < height; row++)
            block.Slice(row * width, width).CopyTo(pixels.AsSpan(((y + row) * Width) + x, width));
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
        fixed (Color* data = Pixels)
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
        DropAhead();
        if (_onGpu != 0 && Raylib.IsWindowReady())
            Rlgl.UnloadTexture(_onGpu);
        _onGpu = 0;
        _isChanged = true;
    }

    /// <summary>Width and height stand at a fixed place at the beginning of every PNG file.</summary>
    private protected static (int Width, int Height) SizeOf(byte[] png) =>
        (BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(16)), BinaryPrimitives.ReadInt32BigEndian(png.AsSpan(20)));

    /// <summary>Reads the points of a file now, on whatever thread, so that drawing it needn't wait for them.</summary>
    internal unsafe void Unpack()
    {
        if (_file is null || _ahead.Data != null)
            return;
        _ahead = Decode(_file.Bytes);
        _file.Forget();
        if (_ahead.Data != null)
            Raylib.ImageFlipVertical(ref _ahead);
    }

    /// <summary>In three or four bytes a point, from the upper left one on; without data when it is no picture.</summary>
    private static unsafe Image Decode(byte[] bytes)
    {
        // Without a window nobody else has asked for quiet.
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var image = Raylib.LoadImageFromMemory(bytes is [0xFF, 0xD8, ..] ? ".jpg" : ".png", bytes);
        // The library converts by way of floats, which takes long and four times the memory.
        if (image.Data != null && image.Format != PixelFormat.UncompressedR8G8B8)
            Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        return image;
    }

    private static unsafe (int Width, int Height, Color[] Pixels)? Read(byte[] bytes)
    {
        var image = Decode(bytes);
        if (image.Data == null)
            return null;
        var pixels = Upright((byte*)image.Data, image.Width, image.Height, image.Format == PixelFormat.UncompressedR8G8B8 ? 3 : 4);
        Raylib.UnloadImage(image);
        return (image.Width, image.Height, pixels);
    }

    private Color[] ReadAgain()
    {
        var read = Read(_file!.Bytes);
        _file.Forget();
        if (read is var (width, height, pixels) && (width, height) == (Width, Height))
            return pixels;
        World.Current.Log.Error($"{_file.Place} is a broken picture and stays blank.");
        return new Color[Width * Height];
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

    private unsafe void DropAhead()
    {
        if (_ahead.Data != null)
            Raylib.UnloadImage(_ahead);
        _ahead = default;
    }

    private Color[] Written()
    {
        var pixels = Pixels;
        _file = null;
        return pixels;
    }

    private unsafe void Upload()
    {
        _isChanged = false;
        if (_onGpu != 0)
            Rlgl.UnloadTexture(_onGpu);
        if (_pixels is null)
            Unpack();
        if (_pixels is null && _ahead.Data != null && (_ahead.Width, _ahead.Height) == (Width, Height))
        {
            _onGpu = Rlgl.LoadTexture(_ahead.Data, Width, Height, _ahead.Format, 1);
        }
        else
        {
            fixed (Color* data = Pixels)
                _onGpu = Rlgl.LoadTexture(data, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
        }
        DropAhead();
        var texture = new Texture2D { Id = _onGpu, Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        Raylib.SetTextureFilter(texture, IsSmooth ? TextureFilter.Bilinear : TextureFilter.Point);
        Raylib.SetTextureWrap(texture, IsRepeated ? TextureWrap.Repeat : TextureWrap.Clamp);
        if (_file != null)
            _pixels = null;
    }
}

internal sealed class TextureReader : IAssetReader<Texture>
{
    public IReadOnlyList<string> Endings { get; } = [".png", ".jpg"];

    public Texture Read(AssetFile file, World world) => Texture.Of(file);

    /// <summary>A chequered square that nobody overlooks.</summary>
    public Texture StandIn(string path, World world)
    {
        var texture = new Texture(8, 8) { IsSmooth = false, Name = path };
        for (var i = 0; i < 64; i++)
            texture.SetPixel(i % 8, i / 8, ((i % 8 / 4) + (i / 32)) % 2 == 0 ? new Color(240, 127, 155) : new Color(53, 35, 31));
        return texture;
    }
}

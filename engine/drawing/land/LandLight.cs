using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Two large pictures that repeat themselves over the land, a slot for each page: what the sun sees, and the painted
/// and lit ground from above. Pages are drawn into their slots when they come near and where something has changed.
/// </summary>
internal sealed class LandLight : IDisposable
{
    /// <summary>Pages from left to right and from far to near that have a slot at the same time.</summary>
    public const int Columns = 8;
    public const int Rows = 6;

    private const int SunPoints = 32 * LandPage.Size;
    private const int GroundPoints = 40 * LandPage.Size;
    private const int SkyPoints = 448;
    private const int SkyMargin = 3;
    private const int CoarsePoints = 12 * LandPage.Size;

    private readonly Shading _depth = new(LandShaders.DepthCorner, LandShaders.DepthPixel);
    private readonly Shading _coarser = new(LandShaders.BakeCorner, LandShaders.CoarsePixel);
    private readonly Shading _baker = new(LandShaders.BakeCorner, LandShaders.BakePixel);
    private readonly DepthPicture _sun = new(Columns * SunPoints, Rows * SunPoints, true);
    private readonly DepthPicture _sky = new(SkyPoints, SkyPoints, false);
    private RenderTexture2D _ground;
    private RenderTexture2D _coarse;
    private uint _grain;

    /// <summary>From places of the map to both pictures.</summary>
    public static Vector2 Place => new(1f / (Columns * LandPage.Size), 1f / (Rows * LandPage.Size));

    /// <summary>The part of the ground's picture that belongs to a page; beyond it begins another, however far away.</summary>
    public static Vector4 SlotLimits(LandPage page)
    {
        var half = new Vector2(0.5f / GroundPoints * LandPage.Size);
        Vector2 low = (page.Low + half) * Place, high = (page.High - half) * Place;
        return new Vector4(low, high.X, high.Y);
    }

    public uint Sun => _sun.Texture;

    public uint Ground => _ground.Texture.Id;

    /// <summary>Chance for shaders.</summary>
    public uint Grain => _grain;

    /// <summary>Draws the shadows of a page, or of a part of it.</summary>
    public void CastShadows(LandPage page, Vector2 low, Vector2 high, IEnumerable<ShownPage> casters)
    {
        var (x, y) = SlotOf(page);
        Begin(_sun.Frame, x * SunPoints, y * SunPoints, SunPoints, page, low, high, SunPoints);
        var slope = new Vector2(Light.ShadowSlope.X, -Light.ShadowSlope.Y);
        DrawHeights(page.Low, LandPage.Size, slope, casters);
        End();
    }

    /// <summary>Paints and lights the ground of a page, or of a part of it.</summary>
    public void BakeGround(ShownPage lit, Vector2 low, Vector2 high, IEnumerable<ShownPage> around)
    {
        var page = lit.Page;
        EnsureGround();
        Begin(_sky.Frame, 0, 0, SkyPoints, page, page.Low - new Vector2(SkyMargin), page.High + new Vector2(SkyMargin), SkyPoints);
        DrawHeights(page.Low - new Vector2(SkyMargin), LandPage.Size + (2 * SkyMargin), Vector2.Zero, around);
        End();

        var controls = UploadControls(lit.Controls);
        Begin(_coarse.Id, 0, 0, CoarsePoints, page, low - Vector2.One, high + Vector2.One, CoarsePoints);
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Start(_coarser, page, controls);
        _coarser.Set("skyPlace", new Vector4(page.Low - new Vector2(SkyMargin), 1f / (LandPage.Size + (2 * SkyMargin)), 1f / (LandPage.Size + (2 * SkyMargin))));
        _coarser.Set("fir", Palette.Fir);
        _coarser.Texture("skyMap", _sky.Texture, 2);
        lit.DrawGround();
        _coarser.Done();
        End();

        var (x, y) = SlotOf(page);
        Begin(_ground.Id, x * GroundPoints, y * GroundPoints, GroundPoints, page, low, high, GroundPoints);
        Start(_baker, page, controls);
        _baker.Set("sunPlace", Place);
        _baker.Set("coarsePlace", new Vector4(page.Low, 1f / LandPage.Size, 0.5f / CoarsePoints));
        SetColours();
        _baker.Texture("sunMap", _sun.Texture, 2);
        _baker.Texture("coarse", _coarse.Texture.Id, 3);
        lit.DrawGround();
        _baker.Done();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableColorBlend();
        End();
        Rlgl.UnloadTexture(controls);
    }

    public void Dispose()
    {
        _depth.Dispose();
        _coarser.Dispose();
        _baker.Dispose();
        _sun.Dispose();
        _sky.Dispose();
        if (_ground.Id != 0)
            Raylib.UnloadRenderTexture(_ground);
        if (_coarse.Id != 0)
            Raylib.UnloadRenderTexture(_coarse);
        if (_grain != 0)
            Rlgl.UnloadTexture(_grain);
        (_ground, _coarse, _grain) = (default, default, 0);
    }

    /// <summary>Pages that are a whole picture apart share a slot.</summary>
    public static (int Column, int Row) SlotOf(LandPage page) => (((page.X % Columns) + Columns) % Columns, ((page.Y % Rows) + Rows) % Rows);

    /// <summary>Opens a part of a picture for drawing, cleared.</summary>
    private static void Begin(uint frame, int x, int y, int points, LandPage page, Vector2 low, Vector2 high, int size)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(x, y, points, points);
        Rlgl.EnableDepthTest();
        Rlgl.EnableScissorTest();
        var scale = size / (float)LandPage.Size;
        var from = Vector2.Max(Vector2.Zero, (low - page.Low) * scale);
        var to = Vector2.Min(new Vector2(size), (high - page.Low) * scale);
        Rlgl.Scissor(x + (int)from.X, y + (int)from.Y, (int)MathF.Ceiling(to.X) - (int)from.X, (int)MathF.Ceiling(to.Y) - (int)from.Y);
        Rlgl.ClearScreenBuffers();
    }

    private static void End()
    {
        Rlgl.DisableScissorTest();
        Rlgl.DisableDepthTest();
        Rlgl.DisableFramebuffer();
    }

    private void DrawHeights(Vector2 low, float size, Vector2 slope, IEnumerable<ShownPage> pages)
    {
        _depth.Use();
        _depth.Set("place", new Vector4(low, 1 / size, 1 / size));
        _depth.Set("slope", slope);
        Rlgl.DisableBackfaceCulling();
        foreach (var page in pages)
        {
            var box = page.Bounds;
            var fall = slope * MathF.Max(0, box.Max.Y);
            var least = new Vector2(box.Min.X, -box.Max.Z) + Vector2.Min(Vector2.Zero, fall);
            var most = new Vector2(box.Max.X, -box.Min.Z) + Vector2.Max(Vector2.Zero, fall);
            if (least.X < low.X + size && most.X > low.X && least.Y < low.Y + size && most.Y > low.Y)
                page.DrawCasters();
        }
        Rlgl.EnableBackfaceCulling();
        _depth.Done();
    }

    private void Start(Shading shading, LandPage page, uint controls)
    {
        shading.Use();
        shading.Set("place", new Vector4(page.Low, 1f / LandPage.Size, 1f / LandPage.Size));
        shading.Set("controlPlace", new Vector4(page.Low - new Vector2(GroundControls.Margin), 1f / (LandPage.Size + (2 * GroundControls.Margin)), 1f / GroundControls.Layers));
        shading.Texture("controls", controls, 0);
        shading.Texture("grain", _grain, 1);
    }

    private void SetColours()
    {
        _baker.Set("straw", Palette.Straw);
        _baker.Set("sand", Palette.Sand);
        _baker.Set("soil", Palette.Soil);
        _baker.Set("flame", Palette.Mix(Palette.Flame, Palette.Glow, 0.5f));
        _baker.Set("foam", Palette.Bone);
        _baker.Set("waterLight", Palette.WaterLight);
        _baker.Set("water", Palette.Water);
        _baker.Set("waterDeep", Palette.WaterDeep);
        _baker.Set("mist", Palette.Mist);
    }

    private unsafe void EnsureGround()
    {
        if (_ground.Id != 0)
            return;
        _ground = Raylib.LoadRenderTexture(Columns * GroundPoints, Rows * GroundPoints);
        Raylib.SetTextureFilter(_ground.Texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(_ground.Texture, TextureWrap.Repeat);
        _coarse = Raylib.LoadRenderTexture(CoarsePoints, CoarsePoints);
        Raylib.SetTextureFilter(_coarse.Texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(_coarse.Texture, TextureWrap.Clamp);

        var grain = new byte[256 * 256];
        for (var i = 0; i < grain.Length; i++)
            grain[i] = (byte)(Noise.Value(i % 256, i / 256) * 255.99f);
        fixed (byte* data = grain)
            _grain = Rlgl.LoadTexture(data, 256, 256, PixelFormat.UncompressedGrayscale, 1);
        var card = new Texture2D { Id = _grain, Width = 256, Height = 256, Mipmaps = 1, Format = PixelFormat.UncompressedGrayscale };
        Raylib.SetTextureFilter(card, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(card, TextureWrap.Repeat);
    }

    private static unsafe uint UploadControls(Half[] controls)
    {
        const int width = GroundControls.Side, height = GroundControls.Side * GroundControls.Layers;
        uint id;
        fixed (Half* data = controls)
            id = Rlgl.LoadTexture(data, width, height, PixelFormat.UncompressedR16G16B16A16, 1);
        var card = new Texture2D { Id = id, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR16G16B16A16 };
        Raylib.SetTextureFilter(card, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(card, TextureWrap.Clamp);
        return id;
    }
}

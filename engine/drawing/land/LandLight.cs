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
    public void CastShadows(LandPage page, Area part, IEnumerable<ShownPage> casters)
    {
        var (x, y) = SlotOf(page);
        Begin(_sun.Frame, x * SunPoints, y * SunPoints, SunPoints, page.Area, part);
        DrawHeights(page.Area, part, new Vector2(Light.ShadowSlope.X, -Light.ShadowSlope.Y), casters);
        End();
    }

    /// <summary>Paints and lights the ground of a page, or of a part of it.</summary>
    public void BakeGround(ShownPage lit, Area part, IEnumerable<ShownPage> around)
    {
        var page = lit.Page;
        var sky = page.Area.Grown(SkyMargin);
        EnsureGround();
        Begin(_sky.Frame, 0, 0, SkyPoints, sky, part.Grown(SkyMargin));
        DrawHeights(sky, part.Grown(SkyMargin), Vector2.Zero, around);
        End();

        var controls = UploadControls(lit.Controls);
        Begin(_coarse.Id, 0, 0, CoarsePoints, page.Area, part.Grown(1));
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Start(_coarser, page, controls);
        _coarser.Set("skyPlace", PlaceOf(sky));
        _coarser.Set("fir", Palette.Fir);
        _coarser.Texture("skyMap", _sky.Texture, 2);
        lit.DrawGround();
        _coarser.Done();
        End();

        var (x, y) = SlotOf(page);
        Begin(_ground.Id, x * GroundPoints, y * GroundPoints, GroundPoints, page.Area, part);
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

    /// <summary>From places of the map into a picture of an area: what to take away, and by what to multiply then.</summary>
    private static Vector4 PlaceOf(Area area) => new(area.X, area.Y, 1 / area.Width, 1 / area.Height);

    /// <summary>Opens a square of a picture that shows an area, and clears the part that is drawn anew.</summary>
    private static void Begin(uint frame, int x, int y, int points, Area area, Area part)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(x, y, points, points);
        Rlgl.EnableDepthTest();
        Rlgl.EnableScissorTest();
        var scale = points / area.Width;
        var drawn = area.Cut(part);
        int left = (int)((drawn.X - area.X) * scale), low = (int)((drawn.Y - area.Y) * scale);
        int right = (int)MathF.Ceiling((drawn.Right - area.X) * scale), high = (int)MathF.Ceiling((drawn.Top - area.Y) * scale);
        Rlgl.Scissor(x + left, y + low, right - left, high - low);
        Rlgl.ClearScreenBuffers();
    }

    private static void End()
    {
        Rlgl.DisableScissorTest();
        Rlgl.DisableDepthTest();
        Rlgl.DisableFramebuffer();
    }

    private void DrawHeights(Area area, Area part, Vector2 slope, IEnumerable<ShownPage> pages)
    {
        _depth.Use();
        _depth.Set("place", PlaceOf(area));
        _depth.Set("slope", slope);
        Rlgl.DisableBackfaceCulling();
        var drawn = area.Cut(part);
        foreach (var page in pages)
            page.DrawCasters(drawn, slope);
        Rlgl.EnableBackfaceCulling();
        _depth.Done();
    }

    private void Start(Shading shading, LandPage page, uint controls)
    {
        shading.Use();
        shading.Set("place", PlaceOf(page.Area));
        shading.Set("controlPlace", new Vector4(page.Low - new Vector2(GroundControls.Margin), 1f / (LandPage.Size + (2 * GroundControls.Margin)), 1f / GroundControls.Layers));
        shading.Texture("controls", controls, 0);
        shading.Texture("grain", _grain, 1);
    }

    private void SetColours()
    {
        _baker.Set("sand", Palette.Sand);
        _baker.Set("soil", Palette.Soil);
        _baker.Set("flame", Palette.Mix(Palette.Flame, Palette.Glow, 0.5f));
        _baker.Set("foam", Palette.Bone);
        _baker.Set("shallow", Palette.WaterLight - Palette.Water);
        _baker.Set("deep", Palette.WaterDeep / Palette.Water);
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

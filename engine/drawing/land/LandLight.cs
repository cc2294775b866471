using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Slots that repeat themselves over the land, one for each page: in a large picture of what the sun sees, and among the
/// pictures of the painted and lit ground. Pages are drawn into their slots when they come near and where something has changed.
/// </summary>
internal sealed class LandLight : IDisposable
{
    /// <summary>Pages from left to right and from far to near that have a slot at the same time: as many as the widest view of the park shows.</summary>
    public const int Columns = 9;
    public const int Rows = 7;

    /// <summary>Points of the sun's picture for each unit.</summary>
    public const int SunFine = 32;

    private const int SunPoints = SunFine * LandPage.Size;
    private const int GroundPoints = 40 * LandPage.Size;
    private const int SkyPoints = 448;
    private const int SkyMargin = 3;

    // What falls on the hills of a page comes from further to the right and to the back.
    private const int ShadeSide = 24;
    private const int ShadePoints = SunFine * ShadeSide;
    private static readonly Vector2 _shadeStart = new(-1, -4);
    private static readonly Vector2 _slope = new(Light.ShadowSlope.X, -Light.ShadowSlope.Y);
    private const int CoarsePoints = 12 * LandPage.Size;

    private readonly ShaderProgram _depth = new(LandShaders.DepthVertex, LandShaders.DepthPixel);
    private readonly ShaderProgram _coarser = new(LandShaders.BakeVertex, LandShaders.CoarsePixel);
    private readonly ShaderProgram _baker = new(LandShaders.BakeVertex, LandShaders.BakePixel);
    private readonly DepthPicture _sun = new(Columns * SunPoints, Rows * SunPoints, true);
    private readonly DepthPicture _shade = new(ShadePoints, ShadePoints, true);
    private readonly DepthPicture _sky = new(SkyPoints, SkyPoints, false);
    private readonly GroundPictures _ground = new(GroundPoints);
    private readonly Half[] _controls = new Half[GroundControls.Length];
    private RenderTexture2D _coarse;
    private uint _grain;

    /// <summary>From places of the map to the sun's picture.</summary>
    public static Vector2 Place => new(1f / (Columns * LandPage.Size), 1f / (Rows * LandPage.Size));

    public uint Sun => _sun.Texture;

    /// <summary>Chance for shaders.</summary>
    public uint Grain => _grain;

    public uint GroundOf(LandPage page) => _ground[page];

    /// <summary>
    /// Paints and lights the ground of a page, or of a part of it, and keeps the shadows on it for what stands there. The sun
    /// looks at each page anew: around its slot in the large picture may lie lands far away.
    /// </summary>
    public void BakeGround(ShownPage lit, Area part, IEnumerable<ShownPage> around)
    {
        var page = lit.Page;
        var sky = page.Area.Grown(SkyMargin);
        EnsureBaking();
        Begin(_sky.Frame, 0, 0, SkyPoints, sky, part.Grown(SkyMargin));
        DrawHeights(sky, part.Grown(SkyMargin), Vector2.Zero, around);
        End();

        var shade = new Area(page.Low.X + _shadeStart.X, page.Low.Y + _shadeStart.Y, ShadeSide, ShadeSide);
        var ground = page.Area.Cut(part);
        var falling = new Area(ground.X + _shadeStart.X, ground.Y + _shadeStart.Y, ground.Width + ShadeSide - LandPage.Size, ground.Height + ShadeSide - LandPage.Size);
        Begin(_shade.Frame, 0, 0, ShadePoints, shade, falling);
        DrawHeights(shade, falling, _slope, around);
        Keep(page, ground);
        End();

        var controls = UploadControls(lit.Controls.Value);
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

        Begin(_ground.Open(page), 0, 0, GroundPoints, page.Area, part);
        Start(_baker, page, controls);
        _baker.Set("sunPlace", new Vector2(1f / ShadeSide));
        _baker.Set("sunFrom", new Vector3(shade.X, 0, -shade.Y));
        _baker.Set("coarsePlace", new Vector4(page.Low, 1f / LandPage.Size, 0.5f / CoarsePoints));
        SetColours();
        _baker.Texture("sunMap", _shade.Texture, 2);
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
        _shade.Dispose();
        _sky.Dispose();
        _ground.Dispose();
        if (_coarse.Id != 0)
            Raylib.UnloadRenderTexture(_coarse);
        if (_grain != 0)
            Rlgl.UnloadTexture(_grain);
        (_coarse, _grain) = (default, 0);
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

    /// <summary>Copies what the sun sees of a page, or of a part of it, into its slot.</summary>
    private void Keep(LandPage page, Area part)
    {
        var (column, row) = SlotOf(page);
        int left = (int)((part.X - page.Low.X) * SunFine), low = (int)((part.Y - page.Low.Y) * SunFine);
        int right = (int)MathF.Ceiling((part.Right - page.Low.X) * SunFine), high = (int)MathF.Ceiling((part.Top - page.Low.Y) * SunFine);
        Rlgl.EnableTexture(_sun.Texture);
        Gl.CopyIntoTexture(
            (column * SunPoints) + left, (row * SunPoints) + low,
            left - ((int)_shadeStart.X * SunFine), low - ((int)_shadeStart.Y * SunFine), right - left, high - low);
        Rlgl.DisableTexture();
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

    private void Start(ShaderProgram shader, LandPage page, uint controls)
    {
        shader.Use();
        shader.Set("place", PlaceOf(page.Area));
        shader.Set("controlPlace", new Vector4(page.Low - new Vector2(GroundControls.Margin), 1f / (LandPage.Size + (2 * GroundControls.Margin)), 1f / GroundControls.Layers));
        shader.Texture("controls", controls, 0);
        shader.Texture("grain", _grain, 1);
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

    private unsafe void EnsureBaking()
    {
        if (_coarse.Id != 0)
            return;
        _coarse = Raylib.LoadRenderTexture(CoarsePoints, CoarsePoints);
        Raylib.SetTextureFilter(_coarse.Texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(_coarse.Texture, TextureWrap.Clamp);

        var grain = new byte[256 * 256];
        for (var i = 0; i < grain.Length; i++)
            grain[i] = (byte)(Noise.Value(i % 256, i / 256) * 255.99f);
        fixed (byte* data = grain)
            _grain = Rlgl.LoadTexture(data, 256, 256, PixelFormat.UncompressedGrayscale, 1);
        var texture = new Texture2D { Id = _grain, Width = 256, Height = 256, Mipmaps = 1, Format = PixelFormat.UncompressedGrayscale };
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Repeat);
    }

    private unsafe uint UploadControls(byte[] packed)
    {
        GroundControls.Unpack(packed, _controls);
        const int width = GroundControls.Side, height = GroundControls.Side * GroundControls.Layers;
        uint id;
        fixed (Half* data = _controls)
            id = Rlgl.LoadTexture(data, width, height, PixelFormat.UncompressedR16G16B16A16, 1);
        var texture = new Texture2D { Id = id, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR16G16B16A16 };
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return id;
    }
}

/*
 * Paints one land at a time in three rounds of the cameras: ground and water first, then scenery,
 * then waterfalls and clouds. Show only remembers the land; its plan, mist and clouds are made by
 * the first Look, which runs behind a cover or in the ground round. Look also picks the visible
 * pages, and the two later rounds use its result without calling it again, so they depend on the
 * ground round having run. LandBuilder holds the plan and mist, LandPages the pages, and LandLight
 * the textures shared by the shaders.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws the land: the pages that are in the picture, and the clouds around them.</summary>
internal sealed class LandPainter : WorldSystem
{
    // Each flush has all the renderer's threads wait for each other: one for every page costs a fifth more on a busy machine.
    private const int PagesPerFlush = 4;

    private readonly LandLight _light = new();
    private readonly ShaderProgram _scenery = new(LandShaders.SceneryVertex, LandShaders.SceneryPixel);
    private readonly ShaderProgram _nearScenery = new(LandShaders.SceneryVertex, LandShaders.NearSceneryPixel);
    private readonly ShaderProgram _ground = new(LandShaders.GroundVertex, LandShaders.GroundPixel);
    private readonly ShaderProgram _water = new(LandShaders.GroundVertex, LandShaders.WaterPixel);
    private readonly ShaderProgram _falls = new(LandShaders.FallVertex, LandShaders.FallPixel);
    private LandBuilder _builder = null!;
    private LandPages _pages = null!;
    private Land? _land;
    /// <summary>
    /// Stamp of the mist last read, or -1 for a land that has none; Open compares it to notice a
    /// change.
    /// </summary>
    private int _fogVersion;
    private Clouds? _clouds;

    /// <summary>The sun's picture of the land, when there is one.</summary>
    public uint? Sun => _builder.Plan is null ? null : _light.Sun;

    /// <summary>
    /// False as well while there are no clouds, since null is not equal to true.
    /// </summary>
    public bool IsUnveiling => _clouds?.AreLeaving == true;

    /// <summary>
    /// A lazy query: each loop filters the visible pages anew and so sees their state at that
    /// moment.
    /// </summary>
    private IEnumerable<ShownPage> Drawn => _pages.Visible.Where(static page => page.HasGround);

    /// <summary>
    /// Creates the builder and the pages, which the other methods use without a null test, so it
    /// has to run before them.
    /// </summary>
    public override void Begin()
    {
        _builder = new LandBuilder(World.System<WorldPainter>(), _light);
        _pages = new LandPages(World, _builder);
        var cameras = World.System<Cameras>();
        cameras.Covered += PrepareBehindCover;
        cameras.AddPainter(PaintRound.Ground, PaintGround);
        cameras.AddPainter(PaintRound.World, PaintScenery);
        cameras.AddPainter(PaintRound.Effects, PaintFallsAndClouds);
    }

    public override void Dispose()
    {
        Clear();
        _light.Dispose();
        _scenery.Dispose();
        _nearScenery.Dispose();
        _ground.Dispose();
        _water.Dispose();
        _falls.Dispose();
        base.Dispose();
    }

    internal void Show(Land land)
    {
        // Has to come first, because it sets _land to null and ends any preparing.
        Clear();
        _land = land;
        World.System<Screen>().ExpectPreparing();
    }

    internal void Hide(Land land)
    {
        // A land that has already been replaced by another Show must not take the new one down
        // with it.
        if (_land == land)
            Clear();
    }

    internal void Add(GroundMark mark) => _builder.Add(mark, _pages);

    internal void Remove(GroundMark mark) => _builder.Remove(mark, _pages);

    /// <summary>Something that was merged is gone.</summary>
    internal void Release(MeshDrawable thing) => _pages.Release(thing);

    internal bool HasShadowOf(MeshDrawable thing) => _pages.HasShadowOf(thing);

    private void Clear()
    {
        _pages.Clear();
        _builder.Close();
        _clouds?.Dispose();
        (_land, _clouds) = (null, null);
        // If the land goes before its first ground round, nothing else here would end the
        // preparing.
        World.System<Screen>().IsPreparing = false;
    }

    /// <summary>Finds out what has changed on the land, and which part of it is in the picture.</summary>
    private void Look(CameraView view)
    {
        Open();
        _builder.Watch(_pages);
        _pages.FindVisible(view);
    }

    /// <summary>Reads the land files once, and the mist whenever it has changed.</summary>
    private void Open()
    {
        if (_builder.Plan is null)
            _builder.Open(_land!);
        var version = _land!.Fog?.Stamp ?? -1;
        // The null test lets the first reading through even when the stamp happens to equal the
        // remembered number.
        if (_builder.Fog != null && version == _fogVersion)
            return;
        // The old mist is taken before the next line replaces it, because the clouds need both.
        var (before, now) = (_builder.Fog, new Fog(_builder.Plan!, _land.Fog));
        (_builder.Fog, _fogVersion) = (now, version);
        _clouds ??= new Clouds(_builder.Plan!, _pages, [.. _builder.Plan!.Clouds.Select(name => World.Assets.Load<Texture>(name)!)]);
        // Behind a cover another park has come, from which no clouds have to leave.
        _clouds.Lift(World.System<Screen>().IsCovered ? null : before, now);
        _pages.Cover(now);
    }

    private void PrepareBehindCover(CameraView view)
    {
        if (_land is null || !view.Shows("Default"))
            return;
        Look(view);
        _pages.PrepareBehindCover();
        Gl.Flush();
    }

    private void PaintGround(CameraView view)
    {
        if (_land is null || !view.Shows("Default"))
            return;
        Look(view);
        World.System<Screen>().IsPreparing = false;
        _pages.Prepare();
        Rlgl.Viewport(0, 0, view.TargetWidth, view.TargetHeight);
        Rlgl.EnableFramebuffer(view.Target);
        Rlgl.EnableDepthTest();

        Rlgl.DisableColorBlend();
        Start(_ground, view);
        foreach (var page in Drawn)
        {
            // Once true it stays true; a round painted under a cover adds nothing.
            page.WasSeen |= !World.System<Screen>().IsCovered;
            SetPage(_ground, page.Page);
            page.DrawSurface();
        }
        _ground.Done();
        if (Drawn.Any(static page => page.HasWater))
        {
            Start(_water, view);
            // Kept below 1000, where a float still has steps finer than 0.0001; the shader's time
            // jumps back to 0 at each full thousand.
            _water.Set("time", (float)(World.Time.Now % 1000));
            // Slot 1, because SetPage puts each page's ground into slot 0.
            _water.Texture("grain", _light.Grain, 1);
            foreach (var page in Drawn.Where(static page => page.HasWater))
            {
                SetPage(_water, page.Page);
                page.DrawWater();
            }
            _water.Done();
        }
        view.Flush();
        Rlgl.EnableColorBlend();
    }

    private static void Start(ShaderProgram shader, CameraView view)
    {
        shader.Use();
        shader.Set("camera", view.Matrix);
        shader.Set("haze", Palette.Mist);
        // PaintScenery sets the same haze and distance; changed in one place only, ground and
        // scenery would fade differently.
        shader.Set("hazeFrom", view.Focus + 6);
    }

    private void SetPage(ShaderProgram shader, LandPage page)
    {
        // Packs the page's low corner into x and y, and its size into z.
        shader.Set("page", new Vector3(page.Low, LandPage.Size));
        shader.Texture("ground", _light.GroundOf(page), 0);
    }

    private void PaintScenery(CameraView view)
    {
        if (_land is null || !view.Shows("Default"))
            return;
        Rlgl.DisableColorBlend();
        var middle = view.RayThrough(new Vector2(0.5f)).At(view.Focus);
        // Chosen once for the whole view, by how many points a unit takes at the middle of the
        // picture. Were SunFine 50, the near shader would start just above 60.
        var scenery = view.PointsPerUnit(middle) > LandLight.SunFine * 1.2f ? _nearScenery : _scenery;
        scenery.Use();
        scenery.Set("camera", view.Matrix);
        scenery.Set("sunPlace", LandLight.Place);
        scenery.Set("haze", Palette.Mist);
        scenery.Set("hazeFrom", view.Focus + 6);
        scenery.Set("time", (float)(World.Time.Now % 1000));
        scenery.Texture("sunMap", _light.Sun, 1);
        var drawn = 0;
        foreach (var page in Drawn)
        {
            page.DrawScenery(view);
            // With ten pages this flushes after the fourth and the eighth; the flush behind the
            // loop takes the last two.
            if (++drawn % PagesPerFlush == 0)
                view.Flush();
        }
        view.Flush();
        scenery.Done();
        Rlgl.EnableColorBlend();
    }

    private void PaintFallsAndClouds(CameraView view)
    {
        if (_land is null || !view.Shows("Default"))
            return;
        if (Drawn.Any(static page => page.HasFalls))
        {
            _falls.Use();
            _falls.Set("camera", view.Matrix);
            _falls.Set("mist", Palette.Mist);
            _falls.Set("time", (float)(World.Time.Now % 1000));
            // No ground texture is bound for the falls, so the grain can have slot 0 here.
            _falls.Texture("grain", _light.Grain, 0);
            foreach (var page in Drawn)
                page.DrawFalls();
            _falls.Done();
        }
        if (view.IsOnScreen)
            _clouds!.Paint(_builder.Fog!, view, World.Time);
    }
}

using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The order in which a camera's picture comes about.</summary>
public enum PaintRound
{
    Ground,
    Shadows,
    World,
    Figures,
    Effects,

    /// <summary>The last: it leaves wrong depths behind.</summary>
    Outlines,
}

/// <summary>Draws what the cameras see. Whoever has something to show in the world adds a painter; the interface draws itself afterwards.</summary>
public sealed class Cameras : WorldSystem
{
    private readonly List<Camera> _cameras = [];
    private readonly List<(PaintRound Round, Action<CameraView> Paint)> _painters = [];
    private readonly PostProcessing _postProcessing = new();
    private bool? _isSoftware;
    private bool _isRehearsed;

    /// <summary>Told in place of the painters while the world is covered: time to get ready what will be seen.</summary>
    internal event Action<CameraView>? Covered;

    /// <summary>The camera through which the player looks at the park: the first that draws onto the screen.</summary>
    public Camera? Main => _cameras.Where(camera => camera.Target is null).MinBy(camera => camera.Depth);

    /// <summary>All cameras that are switched on.</summary>
    public IReadOnlyList<Camera> All => _cameras;

    public void AddPainter(PaintRound round, Action<CameraView> paint)
    {
        var place = _painters.FindIndex(painter => painter.Round > round);
        _painters.Insert(place < 0 ? _painters.Count : place, (round, paint));
    }

    public override void Paint()
    {
        var screen = World.System<Screen>();
        if (!Raylib.IsWindowReady() || screen is { IsDrawn: false, IsCovered: false })
            return;
        _isSoftware ??= Gl.IsSoftware;
        foreach (var camera in _cameras.Where(camera => camera.Target is { IsReleased: false }).OrderBy(camera => camera.Depth).ToArray())
            PaintTarget(camera, camera.Target!.Target!.Value);
        if (screen.IsCovered)
            PrepareScreen(screen);
        else
            PaintScreen();
    }

    public override void Dispose()
    {
        _postProcessing.Dispose();
        base.Dispose();
    }

    internal void Add(Camera camera) => _cameras.Add(camera);

    internal void Remove(Camera camera) => _cameras.Remove(camera);

    private void PaintTarget(Camera camera, RenderTexture2D target)
    {
        Raylib.BeginTextureMode(target);
        Fill(camera.Background);
        PaintWorld(camera, target, default);
        Raylib.EndTextureMode();
        camera.Target!.Apply();
    }

    private void PrepareScreen(Screen screen)
    {
        if (Main is { } main)
            Covered?.Invoke(new CameraView(main));
        Rlgl.Viewport(0, 0, screen.Width, screen.Height);
        _isRehearsed &= !screen.IsPreparing;
        if (!screen.IsDrawn)
            return;
        if (_isRehearsed || screen.IsPreparing || !screen.IsTidy)
        {
            Fill(Color.Black);
            return;
        }
        // One picture that nobody sees, so that the first that is seen finds its shaders and meshes ready.
        _isRehearsed = true;
        PaintScreen();
    }

    private void PaintScreen()
    {
        Camera[] cameras = [.. _cameras.Where(camera => camera.Target is null).OrderBy(camera => camera.Depth)];
        if (cameras.Length == 0)
        {
            Fill(Color.Black);
            return;
        }
        var (size, covered) = (new Vector2(cameras[0].Width, cameras[0].Height), World.System<Screen>().Hidden);
        // Smoothing the edges reads a few points beyond what it writes.
        var hidden = new Blind(covered, size, 8);
        _postProcessing.Begin(cameras[0].Width, cameras[0].Height, World.System<Device>().QualityLevel == 0);
        foreach (var camera in cameras)
        {
            // A later camera without a background keeps the colours and starts anew with near and far.
            var keepsColours = camera != cameras[0] && camera.Background.A == 0;
            Rlgl.ColorMask(!keepsColours, !keepsColours, !keepsColours, !keepsColours);
            Fill(camera.Background.WithAlpha(1));
            Rlgl.ColorMask(true, true, true, true);
            _postProcessing.Block(hidden);
            PaintWorld(camera, _postProcessing.Target, hidden);
        }
        _postProcessing.End(new Blind(covered, size, 1));
    }

    private static void Fill(Color colour) => Raylib.ClearBackground(new Raylib_cs.Color(colour.R, colour.G, colour.B, colour.A));

    private void PaintWorld(Camera camera, RenderTexture2D target, Blind hidden)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        var view = new CameraView(camera) { Target = target.Id, TargetWidth = target.Texture.Width, TargetHeight = target.Texture.Height, IsSoftware = _isSoftware == true, Hidden = hidden };
        // Painting may wake another painter.
        for (var i = 0; i < _painters.Count; i++)
        {
            try
            {
                _painters[i].Paint(view);
            }
            catch (Exception fault)
            {
                World.Log.Exception(fault);
            }
        }
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
    }
}

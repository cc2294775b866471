/*
 * Skins enter and leave the list as they are switched on and off, and two painters registered with
 * the cameras draw them. For each view the shadow round must come first, because only it fills the
 * list of shown skins that the figure round reads. Skins with the same model and part names share
 * one mesh, which is made when first needed and disposed of after a long time without use.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws all figures: one call for each, at the level of detail that suits its size, and a flat shadow below.</summary>
public sealed class FigurePainter : WorldSystem
{
    /// <summary>
    /// Levels 0 and 1 are drawn with the near program, those from 2 on with the far one.
    /// </summary>
    private const int FirstPlainLevel = 2;
    /// <summary>
    /// Serves both as the time between two checks and as the age that a mesh must exceed, so an
    /// unused mesh goes 901 to 1800 frames after its last use.
    /// </summary>
    private const int FramesUntilForgotten = 900;
    private const float HighestShadow = 3;

    private readonly List<FigureSkin> _skins = [];
    private readonly Dictionary<(FigureModel, string), FigureMesh> _meshes = [];
    private readonly List<Shown> _shown = [];
    private readonly ShaderProgram _near = new(FigureShaders.NearVertex, FigureShaders.NearPixel);
    private readonly ShaderProgram _far = new(FigureShaders.FarVertex, FigureShaders.FarPixel);
    private readonly ShaderProgram _shadow = new(FigureShaders.ShadowVertex, FlatShadows.Pixel);
    private readonly DepthPicture _noShadow = new(1, 1, true);
    /// <summary>
    /// Three rows for each bone, 96 in all, which must match the size of the bones array in the
    /// shaders.
    /// </summary>
    private readonly Vector4[] _rows = new Vector4[FigureModel.MostBones * 3];
    private readonly Vector4[] _colours = new Vector4[FigureModel.Channels.Count];

    /// <summary>The skins that are switched on.</summary>
    public IReadOnlyList<FigureSkin> Skins => _skins;

    public override void Begin()
    {
        var cameras = World.System<Cameras>();
        cameras.AddPainter(PaintRound.Shadows, PaintShadows);
        cameras.AddPainter(PaintRound.Figures, PaintFigures);
    }

    public override void Finish()
    {
        if (World.Time.FrameCount % FramesUntilForgotten != 0)
            return;
        // The entries are copied to an array first, so that removing them doesn't disturb the
        // query over the dictionary.
        foreach (var (key, mesh) in _meshes.Where(entry => entry.Value.LastUse < World.Time.FrameCount - FramesUntilForgotten).ToArray())
        {
            mesh.Dispose();
            _meshes.Remove(key);
            // A skin that kept the disposed mesh would draw it again; with null, Choose gets it a
            // new one.
            foreach (var skin in _skins.Where(skin => skin.Mesh == mesh))
                skin.Mesh = null;
        }
    }

    public override void Dispose()
    {
        // GPU objects can only be released while the window and its context exist.
        if (Raylib.IsWindowReady())
        {
            foreach (var mesh in _meshes.Values)
                mesh.Dispose();
            _near.Dispose();
            _far.Dispose();
            _shadow.Dispose();
            _noShadow.Dispose();
        }
        base.Dispose();
    }

    internal void Add(FigureSkin skin) => _skins.Add(skin);

    internal void Remove(FigureSkin skin)
    {
        _skins.Remove(skin);
        // Its mesh may be forgotten while nobody sees to it here.
        skin.Mesh = null;
    }

    /// <summary>
    /// The limits belong to the coarser level: 101 points give level 0, 100 give 1, 60 give 2 and
    /// 18 give 3.
    /// </summary>
    private static int LevelFor(float pointsPerUnit) => pointsPerUnit > 100 ? 0 : pointsPerUnit > 60 ? 1 : pointsPerUnit > 18 ? 2 : 3;

    private void PaintShadows(CameraView view)
    {
        // Has to run before the return below, since views that are not on screen get no shadows
        // but their figures are still drawn from this list.
        Choose(view);
        if (!view.IsOnScreen || _shown.Count == 0)
            return;
        FlatShadows.Begin();
        Start(_shadow, view);
        // Levels 0 and 1 throw the shadow of level 1, and level 2 that of 3. Level 3 asks for 4,
        // which the mesh brings down to the coarsest it has.
        foreach (var shown in _shown)
        {
            if (!shown.Skin.CastsShadow || MathF.Abs(shown.Skin.Figure!.Object.Position.Y) > HighestShadow)
                continue;
            SetBones(_shadow, shown.Skin.Figure);
            // A shadow may be coarser than who throws it, but from near a plain one has corners.
            shown.Skin.Mesh!.Level(shown.Level < FirstPlainLevel ? 1 : shown.Level + 1)?.Draw();
        }
        _shadow.Done();
        FlatShadows.End();
    }

    private void PaintFigures(CameraView view)
    {
        // Both pixel shaders write an alpha of 1 and mix in the cover themselves, so nothing is
        // left to blend.
        Rlgl.DisableColorBlend();
        PaintFigures(view, _near, false);
        PaintFigures(view, _far, true);
        Rlgl.EnableColorBlend();
    }

    private void PaintFigures(CameraView view, ShaderProgram shader, bool isPlain)
    {
        var isUsed = false;
        foreach (var (skin, level) in _shown)
        {
            if (level >= FirstPlainLevel != isPlain)
                continue;
            // The program is started at the first skin that needs it, so a view without figures of
            // this kind costs no switch.
            if (!isUsed)
            {
                isUsed = true;
                Start(shader, view);
                shader.Set("eye", view.Position);
            }
            SetBones(shader, skin.Figure!);
            SetColours(shader, skin);
            skin.Mesh!.Level(level)?.Draw();
        }
        if (isUsed)
            shader.Done();
    }

    private void Start(ShaderProgram shader, CameraView view)
    {
        shader.Use();
        shader.Set("camera", view.Matrix);
        // Pictures in windows show figures that stand beside the land.
        var sun = view.IsOnScreen ? World.System<LandPainter>().Sun : null;
        shader.Set("sunPlace", sun is null ? Vector2.Zero : LandLight.Place);
        shader.Texture("sunMap", sun ?? _noShadow.Texture, 1);
    }

    private void Choose(CameraView view)
    {
        _shown.Clear();
        // Pictures in windows are drawn in double size, and looked at closely.
        var closeness = view.IsOnScreen ? 1 : 2;
        foreach (var skin in _skins)
        {
            if (!view.Shows(skin.Object) || skin.Figure?.Model is not { } model || !view.Sees(skin.Bounds.Grown(0.5f)))
                continue;
            // The use is noted before the test for hiding, so the mesh of a skin that is only
            // hidden isn't forgotten.
            skin.Mesh ??= MeshOf(model, skin.Parts);
            skin.Mesh.LastUse = World.Time.FrameCount;
            if (view.HidesWithShadow(skin.Bounds))
                continue;
            _shown.Add(new Shown(skin, LevelFor(view.PointsPerUnit(skin.Figure.Object.Position) * closeness)));
        }
    }

    private FigureMesh MeshOf(FigureModel model, string[] parts)
    {
        // The order of the names counts: the same parts in another order get a mesh of their own.
        var key = (model, string.Join(',', parts));
        if (!_meshes.TryGetValue(key, out var mesh))
            _meshes[key] = mesh = new FigureMesh(model, parts);
        return mesh;
    }

    private void SetBones(ShaderProgram shader, Figure figure)
    {
        var place = figure.Object.WorldMatrix;
        var bones = figure.Skinning;
        for (var i = 0; i < bones.Length; i++)
        {
            // Vectors stand on the left in these matrices, so the bone acts first and the object's
            // place after it. Each row sent is a column of the product with the shift as its
            // fourth number, and the shader gets one coordinate from one dot product.
            var m = bones[i] * place;
            _rows[i * 3] = new Vector4(m.M11, m.M21, m.M31, m.M41);
            _rows[(i * 3) + 1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
            _rows[(i * 3) + 2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
        }
        shader.Set("bones", _rows.AsSpan(0, bones.Length * 3));
    }

    private void SetColours(ShaderProgram shader, FigureSkin skin)
    {
        var material = skin.Material!;
        for (var i = 0; i < _colours.Length; i++)
        {
            var colour = material.GetVector(FigureModel.ColourNames[i]);
            // Squaring turns screen colours back into strengths of light, the reverse of the root
            // that ModelFile takes: 0.5 becomes 0.25.
            _colours[i] = colour * colour;
        }
        shader.Set("colours", _colours);
        shader.Set("cover", new Vector4(skin.Cover.R, skin.Cover.G, skin.Cover.B, skin.Cover.A) / 255);
    }

    private readonly record struct Shown(FigureSkin Skin, int Level);
}

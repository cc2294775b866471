/*
 * Draws every mesh that is not merged into the land, and outlines around merged ones too, in four
 * rounds that Begin hands to the cameras. The shadow round must come first for each view: it sorts
 * the things into solid, see-through and outlined lists, and the other three rounds only read
 * those. Start sets what holds for a whole view; Draw and DrawShifted set what differs between
 * things and pieces. Blending, culling, colour and depth writing are shared by all drawing, so
 * each round puts back what it changes.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws models and meshes, each with its own place, under the light of the land.</summary>
internal sealed class WorldPainter : WorldSystem
{
    // How far an outline reaches, in points of a picture 720 high.
    private const float OutlineWidth = 2.6f;

    private readonly List<MeshDrawable> _all = [];
    /// <summary>
    /// Holds squared distances: they sort in the same order as true ones and save the root.
    /// </summary>
    private readonly List<(float Distance, MeshDrawable Thing)> _seeThrough = [];
    private readonly ShaderProgram _lit = new(MeshShaders.LitVertex, MeshShaders.LitPixel);
    private readonly ShaderProgram _flat = new(MeshShaders.FlatVertex, MeshShaders.FlatPixel);
    private readonly ShaderProgram _shadow = new(MeshShaders.ShadowVertex, FlatShadows.Pixel);
    private readonly List<MeshDrawable> _solid = [];
    private readonly List<MeshDrawable> _outlined = [];
    private readonly DepthPicture _noShadow = new(1, 1, true);
    private LandPainter _land = null!;

    public IReadOnlyList<MeshDrawable> All => _all;

    public override void Begin()
    {
        _land = World.System<LandPainter>();
        var cameras = World.System<Cameras>();
        cameras.AddPainter(PaintRound.Shadows, PaintShadows);
        cameras.AddPainter(PaintRound.World, PaintSolid);
        cameras.AddPainter(PaintRound.Effects, PaintSeeThrough);
        cameras.AddPainter(PaintRound.Outlines, PaintOutlines);
    }

    public override void Dispose()
    {
        _lit.Dispose();
        _flat.Dispose();
        _shadow.Dispose();
        _noShadow.Dispose();
        base.Dispose();
    }

    internal void Add(MeshDrawable thing) => _all.Add(thing);

    /// <summary>
    /// The land is told as well, so that it lets go of whatever it holds for this thing.
    /// </summary>
    internal void Remove(MeshDrawable thing)
    {
        _all.Remove(thing);
        _land.Release(thing);
    }

    /// <summary>
    /// One unpainted piece is enough to move the whole thing out of the solid list. A piece without
    /// a material counts as painted.
    /// </summary>
    private static bool IsSeeThrough(MeshDrawable thing)
    {
        if (thing.Tint.A < 255)
            return true;
        foreach (var piece in thing.Pieces)
        {
            if (piece.Material is { Look: not MaterialLook.Painted })
                return true;
        }
        return false;
    }

    /// <summary>Sorts what is in the picture and not merged into the land.</summary>
    private void Choose(CameraView view)
    {
        _solid.Clear();
        _seeThrough.Clear();
        _outlined.Clear();
        foreach (var thing in _all)
        {
            // Asked before the filter below, so a thing merged into the land still gets its
            // outline.
            if (thing.Outline.A > 0 && view.Shows(thing.Object))
                _outlined.Add(thing);
            if (thing.Still.Page != null || !view.Shows(thing.Object) || !view.Sees(thing.WorldBounds) || view.HidesWithShadow(thing.WorldBounds))
                continue;
            if (IsSeeThrough(thing))
                _seeThrough.Add((Vector3.DistanceSquared(view.Position, thing.WorldBounds.Center), thing));
            else
                _solid.Add(thing);
        }
    }

    private void PaintShadows(CameraView view)
    {
        // Comes before the early return, because the later rounds need fresh lists even where no
        // shadow is drawn.
        Choose(view);
        if (!view.IsOnScreen || !_solid.Exists(static thing => thing.CastsShadow))
            return;
        FlatShadows.Begin();
        // Flattening can turn a triangle's back to the camera, and it has to darken all the same.
        // Two layers don't add up: at full sun the shader gives 0.58, so ground of 1 with alpha 1
        // becomes 0.58, and the next layer gives 0.58 * 0.58 + 0.58 * (1 - 0.58), again 0.58.
        Rlgl.DisableBackfaceCulling();
        Start(_shadow, view);
        foreach (var thing in _solid)
        {
            var place = thing.Object.WorldMatrix;
            // Things lower than -1 or higher than 6 get no flat shadow; both limits themselves
            // still do. A shadow that the land already has would otherwise fall twice.
            if (!thing.CastsShadow || place.Translation.Y is < -1 or > 6 || _land.HasShadowOf(thing))
                continue;
            foreach (var piece in thing.Pieces)
            {
                _shadow.Set("place", piece.Place * place);
                piece.Mesh.Geometry.Draw();
            }
        }
        _shadow.Done();
        Rlgl.EnableBackfaceCulling();
        FlatShadows.End();
    }

    private void PaintSolid(CameraView view)
    {
        if (_solid.Count == 0)
            return;
        Rlgl.DisableColorBlend();
        Start(_lit, view);
        foreach (var thing in _solid)
            Draw(_lit, view, thing);
        _lit.Done();
        Rlgl.EnableColorBlend();
    }

    private void PaintSeeThrough(CameraView view)
    {
        if (_seeThrough.Count == 0)
            return;
        // Farthest first, since each one blends over what is already in the picture.
        _seeThrough.Sort((a, b) => b.Distance.CompareTo(a.Distance));
        foreach (var (_, thing) in _seeThrough)
        {
            // A half-built ghost hides its own far side, flat signs on the ground hide nothing.
            var isFlat = thing.Pieces.Length > 0 && thing.Pieces[0].Material is { Look: not MaterialLook.Painted };
            // The first piece decides for the whole thing, also about blending and depth.
            var shader = isFlat ? _flat : _lit;
            if (isFlat)
                Rlgl.DisableDepthMask();
            if (isFlat && thing.Pieces[0].Material!.Look == MaterialLook.Shining)
                Rlgl.SetBlendMode(BlendMode.Additive);
            Start(shader, view);
            if (!isFlat)
            {
                // Its own nearest surface first, or what lies inside would shine through.
                Rlgl.ColorMask(false, false, false, false);
                Draw(shader, view, thing);
                Rlgl.ColorMask(true, true, true, true);
            }
            Draw(shader, view, thing);
            // Drawn again without the depth test, fainter by strength, so that the sign also shows
            // through whatever stands before it.
            if (isFlat && thing.Pieces[0].Material!.GetFloat("Through") is > 0 and var strength)
            {
                Rlgl.DisableDepthTest();
                Draw(shader, view, thing, strength);
                Rlgl.EnableDepthTest();
            }
            shader.Done();
            Rlgl.SetBlendMode(BlendMode.Alpha);
            Rlgl.EnableDepthMask();
        }
    }

    private void Start(ShaderProgram shader, CameraView view)
    {
        shader.Use();
        shader.Set("camera", view.Matrix);
        if (shader == _flat)
            return;
        // The remainder is taken before the cast: a float near 1,000,000 moves in steps of 0.0625,
        // one below 1000 in far finer ones. At each full 1000 the time jumps back to 0.
        shader.Set("time", (float)(World.Time.Now % 1000));
        // Pictures in windows show things that stand beside the land.
        var sun = view.IsOnScreen ? _land.Sun : null;
        // A shader keeps its values from view to view, so a view without sun must overwrite both
        // of them.
        shader.Set("sunPlace", sun is null ? Vector2.Zero : LandLight.Place);
        shader.Texture("sunMap", sun ?? _noShadow.Texture, 1);
    }

    private static void Draw(ShaderProgram shader, CameraView view, MeshDrawable thing, float strength = 1)
    {
        var place = thing.Object.WorldMatrix;
        // Mirrored things turn their triangles around.
        var isMirrored = place.GetDeterminant() < 0;
        if (isMirrored)
            Rlgl.DisableBackfaceCulling();
        shader.Set("cover", Vector(thing.Cover));
        foreach (var piece in thing.Pieces)
        {
            var colour = piece.Material?.GetVector("Color") ?? Vector4.One;
            // Strength touches alpha only: a tint alpha of 128, a material's 0.5 and a strength of
            // 0.5 make about 0.125.
            shader.Set("tint", Vector(thing.Tint) * colour * new Vector4(1, 1, 1, strength));
            shader.Set("place", piece.Place * place);
            var picture = piece.Material?.Picture ?? piece.Picture;
            shader.Set("pictured", picture is null ? 0 : 1);
            shader.Set("pictureAt", piece.Material is { } material ? PictureAt(material) : new Vector4(0, 0, 1, 1));
            shader.Texture("picture", picture?.OnGpu ?? Rlgl.GetTextureIdDefault(), 0);
            piece.Mesh.Geometry.Draw();
        }
        if (isMirrored)
            Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Copies in one colour, moved a little to all sides.</summary>
    private void PaintOutlines(CameraView view)
    {
        if (_outlined.Count == 0)
            return;
        const int copies = 10;
        // Doubled because the screen spans 2 units, from -1 to 1. At 1920 by 1080 the reach is
        // 7.8, and 7.8 / 1920 of such a unit is 3.9 pixels.
        var reach = OutlineWidth * view.Height / 720f * 2;
        Rlgl.DisableColorBlend();
        Start(_lit, view);
        _lit.Set("tint", Vector4.One);
        _lit.Set("pictured", 0);
        // First they come before all else, unseen: whatever is drawn then stays around them, out of gaps and off their roofs.
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.DisableBackfaceCulling();
        foreach (var thing in _outlined)
            DrawShifted(thing, new Vector3(0, 0, -0.5f));
        Rlgl.EnableBackfaceCulling();
        Rlgl.ColorMask(true, true, true, true);
        foreach (var thing in _outlined)
        {
            // The outline's own alpha only decides in Choose whether it is drawn; here it becomes
            // 1.
            _lit.Set("cover", Vector(thing.Outline) with { W = 1 });
            for (var i = 0; i < copies; i++)
            {
                // Ten copies, 36 degrees apart. Pushed back by 0.0006, they lose against the
                // depths laid above and remain only as a rim.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / copies);
                DrawShifted(thing, new Vector3(cos * reach / view.Width, sin * reach / view.Height, 0.0006f));
            }
        }
        // Draw never sets the shift, so one left behind would displace everything lit that is
        // drawn later.
        _lit.Set("shift", Vector3.Zero);
        _lit.Done();
        Rlgl.EnableColorBlend();
    }

    /// <summary>
    /// Sets only shift and place; Start and the colours must have been set before.
    /// </summary>
    private void DrawShifted(MeshDrawable thing, Vector3 shift)
    {
        _lit.Set("shift", shift);
        foreach (var piece in thing.Pieces)
        {
            _lit.Set("place", piece.Place * thing.Object.WorldMatrix);
            piece.Mesh.Geometry.Draw();
        }
    }

    private static Vector4 PictureAt(Material material)
    {
        Vector4 offset = material.GetVector("Offset"), scale = material.GetVector("Scale");
        return new Vector4(offset.X, offset.Y, scale.X, scale.Y);
    }

    private static Vector4 Vector(Color colour) => new Vector4(colour.R, colour.G, colour.B, colour.A) / 255;
}

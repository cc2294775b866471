using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws models and meshes, each with its own place, under the light of the land.</summary>
internal sealed class WorldPainter : WorldSystem
{
    // How far an outline reaches, in points of a picture 720 high.
    private const float OutlineWidth = 2.6f;

    private readonly List<MeshDrawable> _all = [];
    private readonly List<(float Distance, MeshDrawable Thing)> _seeThrough = [];
    private readonly Shading _lit = new(MeshShaders.LitVertex, MeshShaders.LitPixel);
    private readonly Shading _flat = new(MeshShaders.FlatVertex, MeshShaders.FlatPixel);
    private readonly Shading _shadow = new(MeshShaders.ShadowVertex, FlatShadows.Pixel);
    private readonly List<MeshDrawable> _solid = [];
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

    internal void Remove(MeshDrawable thing)
    {
        _all.Remove(thing);
        _land.Release(thing);
    }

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
    private void Choose(Shot shot)
    {
        _solid.Clear();
        _seeThrough.Clear();
        foreach (var thing in _all)
        {
            if (thing.Still.Page != null || !shot.Shows(thing.Object) || !shot.Sees(thing.WorldBounds) || shot.HidesWithShadow(thing.WorldBounds))
                continue;
            if (IsSeeThrough(thing))
                _seeThrough.Add((Vector3.DistanceSquared(shot.Position, thing.WorldBounds.Center), thing));
            else
                _solid.Add(thing);
        }
    }

    private void PaintShadows(Shot shot)
    {
        Choose(shot);
        if (!shot.IsOnScreen || !_solid.Exists(static thing => thing.CastsShadow))
            return;
        FlatShadows.Begin();
        Rlgl.DisableBackfaceCulling();
        Start(_shadow, shot);
        foreach (var thing in _solid)
        {
            var place = thing.Object.WorldMatrix;
            if (!thing.CastsShadow || place.Translation.Y is < -1 or > 6)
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

    private void PaintSolid(Shot shot)
    {
        if (_solid.Count == 0)
            return;
        Rlgl.DisableColorBlend();
        Start(_lit, shot);
        foreach (var thing in _solid)
            Draw(_lit, shot, thing);
        _lit.Done();
        Rlgl.EnableColorBlend();
    }

    private void PaintSeeThrough(Shot shot)
    {
        if (_seeThrough.Count == 0)
            return;
        _seeThrough.Sort((a, b) => b.Distance.CompareTo(a.Distance));
        foreach (var (_, thing) in _seeThrough)
        {
            // A half-built ghost hides its own far side, flat signs on the ground hide nothing.
            var isFlat = thing.Pieces.Length > 0 && thing.Pieces[0].Material is { Look: not MaterialLook.Painted };
            var shading = isFlat ? _flat : _lit;
            if (isFlat)
                Rlgl.DisableDepthMask();
            if (isFlat && thing.Pieces[0].Material!.Look == MaterialLook.Shining)
                Rlgl.SetBlendMode(BlendMode.Additive);
            Start(shading, shot);
            if (!isFlat)
            {
                // Its own nearest surface first, or what lies inside would shine through.
                Rlgl.ColorMask(false, false, false, false);
                Draw(shading, shot, thing);
                Rlgl.ColorMask(true, true, true, true);
            }
            Draw(shading, shot, thing);
            if (isFlat && thing.Pieces[0].Material!.GetFloat("Through") is > 0 and var strength)
            {
                Rlgl.DisableDepthTest();
                Draw(shading, shot, thing, strength);
                Rlgl.EnableDepthTest();
            }
            shading.Done();
            Rlgl.SetBlendMode(BlendMode.Alpha);
            Rlgl.EnableDepthMask();
        }
    }

    private void Start(Shading shading, Shot shot)
    {
        shading.Use();
        shading.Set("camera", shot.Matrix);
        if (shading == _flat)
            return;
        shading.Set("time", (float)(World.Time.Now % 1000));
        // Pictures in windows show things that stand beside the land.
        var sun = shot.IsOnScreen ? _land.Sun : null;
        shading.Set("sunPlace", sun is null ? Vector2.Zero : LandLight.Place);
        shading.Texture("sunMap", sun ?? _noShadow.Texture, 1);
    }

    private static void Draw(Shading shading, Shot shot, MeshDrawable thing, float strength = 1)
    {
        var place = thing.Object.WorldMatrix;
        // Mirrored things turn their triangles around.
        var isMirrored = place.GetDeterminant() < 0;
        if (isMirrored)
            Rlgl.DisableBackfaceCulling();
        shading.Set("shift", Vector3.Zero);
        if (thing.Outline.A > 0)
            DrawOutline(shading, shot, thing, place);
        shading.Set("cover", Vector(thing.Cover));
        foreach (var piece in thing.Pieces)
        {
            var colour = piece.Material?.GetVector("Color") ?? Vector4.One;
            shading.Set("tint", Vector(thing.Tint) * colour * new Vector4(1, 1, 1, strength));
            shading.Set("place", piece.Place * place);
            var picture = piece.Material?.Picture ?? piece.Picture;
            shading.Set("pictured", picture is null ? 0 : 1);
            shading.Set("pictureAt", piece.Material is { } material ? PictureAt(material) : new Vector4(0, 0, 1, 1));
            shading.Texture("picture", picture?.OnGpu ?? Rlgl.GetTextureIdDefault(), 0);
            piece.Mesh.Geometry.Draw();
        }
        if (isMirrored)
            Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Copies in one colour, moved a little to all sides and just behind the thing itself.</summary>
    private static void DrawOutline(Shading shading, Shot shot, MeshDrawable thing, in Matrix4x4 place)
    {
        const int copies = 10;
        var reach = OutlineWidth * shot.Height / 720f * 2;
        shading.Set("cover", Vector(thing.Outline) with { W = 1 });
        shading.Set("tint", Vector4.One);
        for (var i = 0; i < copies; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / copies);
            shading.Set("shift", new Vector3(cos * reach / shot.Width, sin * reach / shot.Height, 0.0006f));
            foreach (var piece in thing.Pieces)
            {
                shading.Set("place", piece.Place * place);
                piece.Mesh.Geometry.Draw();
            }
        }
        shading.Set("shift", Vector3.Zero);
    }

    private static Vector4 PictureAt(Material material)
    {
        Vector4 offset = material.GetVector("Offset"), scale = material.GetVector("Scale");
        return new Vector4(offset.X, offset.Y, scale.X, scale.Y);
    }

    private static Vector4 Vector(Color colour) => new Vector4(colour.R, colour.G, colour.B, colour.A) / 255;
}

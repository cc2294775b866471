/*
 * Keeps the list of emitters and trails, steps them in Animate and draws those in the world when a
 * camera paints its effects. Emitters on the interface are stepped here too, but ParticleGraphic
 * draws them. Paint gathers the emitters that the view can see, sorts them from far to near, and
 * collects their quads in one shared buffer that Flush draws whenever the picture changes. Trails
 * come after all emitters. Colours are multiplied by their alpha before they reach the buffer,
 * which the shader and the blend mode both count on.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Moves all particles and trails on and draws those of the world, in as few calls as there are pictures.</summary>
internal sealed class ParticlePainter : WorldSystem
{
    private const string Vertex = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 colour;
        layout(location = 2) in vec2 place;
        uniform mat4 camera;
        out vec4 own;
        out vec2 spot;
        void main() { own = colour; spot = place; gl_Position = camera * vec4(position, 1.0); }
        """;

    /// <summary>
    /// The vertex colour comes in already multiplied by its alpha, so only the picture's own alpha
    /// is multiplied in here. Multiplying by own.a as well would darken soft edges.
    /// </summary>
    private const string Pixel = """
        #version 330
        in vec4 own;
        in vec2 spot;
        uniform sampler2D picture;
        out vec4 result;
        void main() { vec4 dot = texture(picture, spot); result = own * vec4(dot.rgb, 1.0) * dot.a; }
        """;

    private readonly List<Particles> _emitters = [];
    private readonly List<Trail> _trails = [];
    /// <summary>
    /// Filled anew by each Paint and kept as a field so that the list's memory is used again.
    /// </summary>
    private readonly List<(float Distance, Particles Emitter)> _seen = [];
    private readonly ShaderProgram _shader = new(Vertex, Pixel);
    private readonly ParticleBuffer _buffer = new();

    // After the figures, whose hands and feet may carry emitters.
    public override int Order => 10;

    /// <summary>Of their own, so that what happens in the game doesn't depend on what is to be seen.</summary>
    internal Random Chance { get; } = new(1);

    public override void Begin() => World.System<Cameras>().AddPainter(PaintRound.Effects, Paint);

    public override void Animate()
    {
        var time = World.Time;
        // Destroyed emitters and trails leave the lists only here, before stepping, so that Step
        // isn't called on them. Disabled emitters stay listed, and their Step does nothing.
        _emitters.RemoveAll(static emitter => emitter.IsDestroyed);
        _trails.RemoveAll(static trail => trail.IsDestroyed);
        foreach (var emitter in _emitters)
            emitter.Step(time.Delta, time.RealDelta);
        foreach (var trail in _trails)
            trail.Step();
    }

    public override void Dispose()
    {
        // Shader and buffer live on the graphics card and can be released only while the window's
        // context exists.
        if (Raylib.IsWindowReady())
        {
            _shader.Dispose();
            _buffer.Dispose();
        }
        base.Dispose();
    }

    internal void Add(Particles emitter) => _emitters.Add(emitter);

    internal void Add(Trail trail) => _trails.Add(trail);

    private void Paint(CameraView view)
    {
        _seen.Clear();
        foreach (var emitter in _emitters)
        {
            // Reach is a distance from the object in units of the recipe, so it is doubled for the
            // full width and multiplied by the scale: 3 at scale 0.5 gives a box 3 wide. The first
            // grain's scale stands for all, which is why the count is checked first.
            if (emitter is { IsShown: true, IsOnInterface: false, Grains.Count: > 0 } && view.Shows(emitter.Object)
                && view.Sees(Bounds.Around(emitter.Object.Position, new Vector3(emitter.Recipe!.Reach * 2 * emitter.Grains[0].Scale))))
                _seen.Add((Vector3.DistanceSquared(view.Position, emitter.Object.Position), emitter));
        }
        var hasTrails = _trails.Exists(trail => trail.IsActiveAndEnabled && view.Shows(trail.Object));
        if (_seen.Count == 0 && !hasTrails)
            return;
        // Blending depends on order, so the farthest emitter comes first. Only whole emitters are
        // sorted, by the place of their object; particles within one keep the order of Living.
        _seen.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        var forms = World.System<ParticleForms>().Texture;
        // Particles don't write depth, or the clear corners of one quad would cut holes into those
        // drawn after it.
        Rlgl.DisableDepthMask();
        // A tumbling particle gets a negative width for half of each turn, which reverses the
        // order of its corners; culling would make it blink.
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        _shader.Use();
        _shader.Set("camera", view.Matrix);
        var picture = forms;
        foreach (var (_, emitter) in _seen)
        {
            // What is queued belongs to the previous picture and must be drawn before the new
            // emitter is added. Pictures in the order form, form, own, form take three draws.
            if ((emitter.Recipe!.Picture ?? forms) is var own && own != picture)
            {
                Flush(picture);
                picture = own;
            }
            Add(emitter, view);
        }
        Flush(picture);
        // Trails take their look from the shared forms texture, so the last emitter's picture had
        // to be flushed before them.
        foreach (var trail in _trails)
        {
            if (trail.IsActiveAndEnabled && view.Shows(trail.Object))
                Add(trail, view);
        }
        Flush(forms);
        _shader.Done();
        // Puts back what was changed above, so that later painting isn't affected.
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    private void Flush(Texture picture)
    {
        _shader.Texture("picture", picture.OnGpu, 0);
        _buffer.Draw();
    }

    private void Add(Particles emitter, CameraView view)
    {
        var recipe = emitter.Recipe!;
        var spot = recipe.Picture is null ? ParticleForms.AreaOf(recipe.Form) : new Area(0, 0, 1, 1);
        var (right, up) = (Vector3.Transform(Vector3.UnitX, view.Rotation), Vector3.Transform(Vector3.UnitY, view.Rotation));
        var living = emitter.Living;
        for (var i = 0; i < living.Count; i++)
        {
            // Living is built from Grains index by index, so i means the same particle in both;
            // the velocity is found only in the grain.
            var particle = living[i];
            var middle = emitter.ToWorld(particle.Position);
            // The two axes that span the quad before its turn. Standing keeps the world's upright
            // and turns only sideways to the camera, while the default takes both axes from the
            // camera.
            var (x, y) = recipe.Stand switch
            {
                ParticleStand.Standing => (right, Vector3.UnitY),
                ParticleStand.Lying => (Vector3.UnitX, Vector3.UnitZ),
                ParticleStand.Flying => Along(emitter.Grains[i].Velocity, view.Position - middle, right),
                _ => (right, up),
            };
            var (sin, cos) = MathF.SinCos(particle.Turn * Angles.ToRadians);
            var across = ((x * cos) - (y * sin)) * (particle.Size.X / 2);
            var above = ((x * sin) + (y * cos)) * (particle.Size.Y / 2);
            // Lifts the quad by half its height, so that its foot and not its middle is at the
            // particle's place.
            if (recipe.Stand == ParticleStand.Standing)
                middle += above;
            var colour = Covered(particle.Color, recipe.Shine);
            // Share of the way to the camera by which each corner is moved. With height 1 at
            // distance 10 it is 0.05, which brings the middle half a height nearer.
            var nearer = recipe.Stand == ParticleStand.Facing ? particle.Size.Y / 2 / Vector3.Distance(middle, view.Position) : 0;
            // It looks the same, but the ground on which a glow or spray lies doesn't cut off its lower half.
            Vector3 At(Vector3 corner) => Vector3.Lerp(corner, view.Position, nearer);
            _buffer.Add(
                new(At(middle - across - above), colour, new Vector2(spot.X, spot.Y)), new(At(middle - across + above), colour, new Vector2(spot.X, spot.Top)),
                new(At(middle + across + above), colour, new Vector2(spot.Right, spot.Top)), new(At(middle + across - above), colour, new Vector2(spot.Right, spot.Y)));
        }
    }

    private void Add(Trail trail, CameraView view)
    {
        var soft = ParticleForms.AreaOf(ParticleForm.Streak);
        (ParticleVertex Left, ParticleVertex Right)? before = null;
        Vector3? last = null;
        foreach (var (place, age) in trail.Points)
        {
            // Points less than 0.001 apart give no direction to normalize and are passed over.
            if (last is { } from && Vector3.DistanceSquared(from, place) > 1e-6f)
            {
                // Square to both the trail's way and the line of sight, so the ribbon shows its
                // broad side. It narrows with age: at 0.5 it has 0.7 of the width.
                var aside = Vector3.Normalize(Vector3.Cross(place - from, view.Position - place)) * (trail.Width * (1 - (age * 0.6f)) / 2);
                var colour = Covered(trail.Fade.At(age), trail.Shine);
                var middle = soft.Center.Y;
                (ParticleVertex Left, ParticleVertex Right) now = (new(place - aside, colour, new Vector2(soft.X, middle)), new(place + aside, colour, new Vector2(soft.Right, middle)));
                // A quad needs two pairs of edges. The first pair comes with the second point, so
                // the first quad comes with the third.
                if (before is { } old)
                    _buffer.Add(old.Left, old.Right, now.Right, now.Left);
                before = now;
            }
            last = place;
        }
    }

    private static (Vector3 Across, Vector3 Along) Along(Vector3 velocity, Vector3 sight, Vector3 right)
    {
        // A particle that hardly moves has no way to be drawn along and stands upright instead.
        // One that flies straight at the camera has no sideways direction either, so the camera's
        // right is used.
        if (velocity.LengthSquared() < 1e-6f)
            return (right, Vector3.UnitY);
        var along = Vector3.Normalize(velocity);
        var across = Vector3.Cross(along, sight);
        return (across.LengthSquared() < 1e-9f ? right : Vector3.Normalize(across), along);
    }

    /// <summary>
    /// Multiplies the colour by its alpha and then lowers only the alpha by the shine. (200, 100,
    /// 0, 128) becomes (100, 50, 0, 128) at shine 0, which covers what lies behind, and (100, 50,
    /// 0, 0) at shine 1, which only adds light.
    /// </summary>
    private static Color Covered(Color colour, float shine) =>
        new((byte)(colour.R * colour.A / 255), (byte)(colour.G * colour.A / 255), (byte)(colour.B * colour.A / 255), (byte)(colour.A * (1 - shine)));
}

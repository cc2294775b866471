using System.Numerics;

namespace Engine;

/// <summary>One living particle as it looks now. On the interface its place counts from its object, elsewhere in the world.</summary>
public readonly record struct Particle(Vector3 Position, Vector2 Size, Color Color, float Turn);

/// <summary>An emitter of particles, in the world or on the interface.</summary>
public sealed class Particles : Component
{
    private readonly List<Grain> _grains = [];
    private Particle[] _living = [];
    private float _time;
    private float _due;
    private bool _isEmitting;
    private bool _isLivingOld = true;

    public ParticleRecipe? Recipe { get; set; }

    public bool PlaysAtStart { get; set; } = true;

    /// <summary>Playback speed.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Makes everything larger; on the interface it tells how many of its units a unit of the recipe is.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Multiplies the colours of new particles.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>False when another component shows what lives here.</summary>
    public bool IsShown { get; set; } = true;

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool UsesRealTime { get; set; }

    /// <summary>Seconds for which it gives particles at speed 1.</summary>
    public float Duration => Recipe?.Duration ?? 0;

    /// <summary>While it gives particles, and until the last one is gone.</summary>
    public bool IsPlaying => _isEmitting || _grains.Count > 0;

    public IReadOnlyList<Particle> Living
    {
        get
        {
            if (!_isLivingOld)
                return _living;
            _isLivingOld = false;
            if (_living.Length != _grains.Count)
                _living = new Particle[_grains.Count];
            for (var i = 0; i < _living.Length; i++)
                _living[i] = Look(_grains[i]);
            return _living;
        }
    }

    internal bool IsOnInterface => Object.Rect != null;

    internal IReadOnlyList<Grain> Grains => _grains;

    /// <summary>Begins from the start, with all emitters below; what still lives goes on.</summary>
    public void Play()
    {
        foreach (var emitter in Object.AllBelow<Particles>())
            emitter.Begin();
    }

    /// <summary>Gives no more particles, nor do the emitters below. Those that live go on, unless they are to vanish too.</summary>
    public void Stop(bool andClear = false)
    {
        foreach (var emitter in Object.AllBelow<Particles>(true))
            emitter.End(andClear);
    }

    internal void Step(float delta, float realDelta)
    {
        if (IsActiveAndEnabled)
            Advance(UsesRealTime ? realDelta : delta);
    }

    /// <summary>From the space in which its particles live to the world.</summary>
    internal Vector3 ToWorld(Vector3 place) => Recipe!.Follows ? Object.ToWorld(place) : place;

    protected override void Awake()
    {
        World.System<ParticlePainter>().Add(this);
        if (IsOnInterface && Get<ParticleGraphic>() is null)
            Object.Add<ParticleGraphic>();
    }

    protected override void OnEnable()
    {
        if (PlaysAtStart)
            Begin();
    }

    protected override void OnDisable() => End(true);

    private void Begin()
    {
        _time = 0;
        _due = 0;
        _isEmitting = Recipe != null;
    }

    private void End(bool andClear)
    {
        _isEmitting = false;
        if (andClear)
            _grains.Clear();
        _isLivingOld = true;
    }

    private void Advance(float seconds)
    {
        seconds *= Speed;
        if (Recipe is null || seconds <= 0)
            return;
        _isLivingOld = true;
        for (var i = _grains.Count - 1; i >= 0; i--)
        {
            var grain = _grains[i];
            if (Move(ref grain, seconds))
            {
                _grains[i] = grain;
                continue;
            }
            _grains[i] = _grains[^1];
            _grains.RemoveAt(_grains.Count - 1);
        }
        if (_isEmitting)
            Emit(Recipe, seconds);
    }

    private void Emit(ParticleRecipe recipe, float seconds)
    {
        var before = _time;
        _time += seconds;
        var end = recipe.Loops ? _time : MathF.Min(_time, recipe.Duration);
        _due += recipe.Rate * MathF.Max(0, end - before);
        foreach (var burst in recipe.Bursts)
        {
            // A step can reach into the next round.
            if ((burst.At >= before && burst.At < _time) || (recipe.Loops && burst.At + recipe.Duration < _time))
                _due += burst.Count;
        }
        var count = (int)_due;
        _due -= count;
        for (var i = 0; i < count && _grains.Count < recipe.Most; i++)
            _grains.Add(Make(recipe));
        if (_time < recipe.Duration)
            return;
        // Bursts come anew in each round.
        if (recipe.Loops)
            _time = recipe.Duration > 0 ? _time % recipe.Duration : 0;
        else
            _isEmitting = false;
    }

    private Grain Make(ParticleRecipe recipe)
    {
        var random = World.System<ParticlePainter>().Chance;
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        var aside = new Vector3(sin, 0, cos);
        var far = MathF.Sqrt(random.NextSingle()) * recipe.Radius;
        var ball = Vector3.Normalize(new Vector3(aside.X, MathF.Tan(((random.NextSingle() * 2) - 1) * 1.2f), aside.Z));
        var (place, way) = recipe.Shape switch
        {
            EmitterShape.Ball => (ball * far, ball),
            EmitterShape.Ring => (aside * recipe.Radius, aside),
            EmitterShape.Disc => (aside * far, Vector3.UnitY),
            EmitterShape.Fountain => (aside * far, Vector3.Normalize(Vector3.UnitY + (aside * random.NextSingle() * 0.7f))),
            _ => (Vector3.Zero, Vector3.UnitY),
        };
        if (IsOnInterface)
            (place, way) = (Flat(place, recipe.Shape), Flat(way, recipe.Shape));
        var scale = Scale;
        var ownScale = IsOnInterface ? 1 : Vector3.TransformNormal(Vector3.UnitX, Object.WorldMatrix).Length();
        var velocity = (way * recipe.Speed.Pick(random)) + recipe.Push;
        place += recipe.Offset;
        if (!recipe.Follows && !IsOnInterface)
        {
            scale *= ownScale;
            ownScale = 1;
            place = Object.Position + Vector3.Transform(place * scale, Object.Rotation);
            velocity = Vector3.Transform(velocity, Object.Rotation);
        }
        else
        {
            place *= scale;
        }
        return new Grain
        {
            Place = place,
            Velocity = velocity * scale,
            Scale = scale,
            Life = MathF.Max(0.01f, recipe.Life.Pick(random)),
            Size = recipe.Size.Pick(random) * scale * ownScale,
            Turn = recipe.Turn.Pick(random),
            Spin = recipe.Spin.Pick(random),
            Tumble = recipe.Tumble.Pick(random),
            Chance = random.NextSingle(),
            Color = recipe.Colours[random.Next(recipe.Colours.Count)].Times(Color),
        };
    }

    // What lies flat in the world stands upright on a screen.
    private static Vector3 Flat(Vector3 way, EmitterShape shape) =>
        shape is EmitterShape.Ring or EmitterShape.Ball ? new Vector3(way.X, way.Z, 0) : new Vector3(way.X, way.Y, 0);

    private bool Move(ref Grain grain, float seconds)
    {
        grain.Age += seconds;
        if (grain.Age >= grain.Life)
            return false;
        var recipe = Recipe!;
        grain.Velocity.Y -= recipe.Gravity * grain.Scale * seconds;
        grain.Velocity *= MathF.Max(0, 1 - (recipe.Drag * seconds));
        grain.Place += grain.Velocity * seconds;
        if (recipe.Sway > 0)
            grain.Place.X += MathF.Cos((grain.Age + (grain.Chance * 7)) * 4) * recipe.Sway * grain.Scale * seconds;
        grain.Turn += grain.Spin * seconds;
        return true;
    }

    private Particle Look(in Grain grain)
    {
        var recipe = Recipe!;
        var share = grain.Age / grain.Life;
        var width = grain.Size * recipe.Growth.At(share);
        var size = new Vector2(width, width * recipe.Tallness);
        if (grain.Tumble != 0)
            size.X *= MathF.Cos((grain.Age * grain.Tumble * MathF.Tau) + (grain.Chance * MathF.Tau));
        return new Particle(grain.Place, size, grain.Color.Times(recipe.Fade.At(share)), grain.Turn);
    }

    internal struct Grain
    {
        public Vector3 Place;
        public Vector3 Velocity;
        public float Age;
        public float Life;
        public float Scale;
        public float Size;
        public float Turn;
        public float Spin;
        public float Tumble;
        public float Chance;
        public Color Color;
    }
}

using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>Lets a supplier shake and shed bits: once in the state "clicking", which ends with that, and again and again while "working".</summary>
public class SupplierShake : Component, IEntityPicture
{
    private const string Clicking = "clicking";
    private const string Working = "working";

    private const float Seconds = 0.3f;
    private const float SecondsBetweenBlows = 1.4f;
    private const float Swings = 2;
    private const int Variants = 2;

    public SceneObject? Body;

    /// <summary>How far it leans at the first swing.</summary>
    public float Degrees = 3;

    public ParticleRecipe? Bits;

    /// <summary>Multiplies the colours of the bits.</summary>
    public Color Color = Color.White;

    /// <summary>Where the bits come from.</summary>
    public float Height = 0.7f;

    /// <summary>What the player's tap sounds like, without the number of the variant.</summary>
    public string Noise = "dust";

    private GameEntity? _entity;
    private IRenderModule? _look;
    private bool _followsWorker;
    private Quaternion _rest;
    private float? _sinceBlow;

    public void Show(GameEntity entity)
    {
        (_entity, _look, _sinceBlow, _followsWorker) = (entity, entity.Renderer, null, false);
        _rest = Body?.LocalRotation ?? Quaternion.Identity;
        Enabled = _look.State is Clicking or Working;
    }

    /// <summary>Another tap, or a blow of the worker: from then on it keeps to his beat.</summary>
    public void Strike() => (_sinceBlow, _followsWorker) = (null, _look?.State == Working);

    protected override void Update()
    {
        if (_look is null)
        {
            return;
        }
        _sinceBlow += World.Time.Delta;
        if (_sinceBlow is null || (_sinceBlow >= SecondsBetweenBlows && !_followsWorker))
        {
            _sinceBlow = 0;
            Shed();
            if (_look.State == Clicking)
            {
                _entity?.GetModule<ISoundModule>()?.PlaySound($"{Noise}-{World.Random.Next(Variants) + 1}");
            }
        }
        var done = MathF.Min(1, _sinceBlow.Value / Seconds);
        Body?.LocalRotation = _rest * Angles.FromEuler(0, 0, Degrees * (1 - done) * MathF.Sin(done * Swings * MathF.Tau));
        if (done >= 1 && _look.State == Clicking)
        {
            _look.State = null!;
        }
    }

    // The bits outlive this picture, which is put away when the state ends.
    private void Shed()
    {
        var bits = new SceneObject("bits") { Position = Object.Position + new Vector3(0, Height, 0) };
        var particles = bits.Add<Particles>();
        (particles.Recipe, particles.Color) = (Bits, Color);
        particles.Play();
        bits.Add<ParticleSystemAutoDestroy>();
    }
}

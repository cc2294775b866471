using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Lets a supplier shake and shed bits: once in the state "clicking", which ends with that, and with each blow of its worker.</summary>
public class SupplierShake : Component, IEntityPicture, IFeelsBlows
{
    private const string Clicking = "clicking";

    private const float Seconds = 0.3f;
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

    private IRenderModule? _look;
    private Quaternion _rest;
    private float? _sinceBlow;

    public void Show(GameEntity entity)
    {
        (_look, _sinceBlow) = (entity.Renderer, null);
        _rest = Body?.LocalRotation ?? Quaternion.Identity;
        Enabled = _look.State is Clicking;
    }

    public void Blow() => (_sinceBlow, Enabled) = (null, true);

    protected override void Update()
    {
        if (_look is null)
            return;
        _sinceBlow += World.Time.Delta;
        if (_sinceBlow is null)
        {
            _sinceBlow = 0;
            Shed();
        }
        var done = MathF.Min(1, _sinceBlow.Value / Seconds);
        Body?.LocalRotation = _rest * Angles.FromEuler(0, 0, Degrees * (1 - done) * MathF.Sin(done * Swings * MathF.Tau));
        Enabled = done < 1;
        if (done >= 1 && _look.State == Clicking)
            _look.State = null!;
    }

    // The bits outlive this picture, which is put away when the state ends.
    private void Shed()
    {
        var bits = new SceneObject("bits") { Position = Object.Position + new Vector3(0, Height, 0) };
        var particles = bits.Add<Particles>();
        (particles.Recipe, particles.Color) = (Bits, Color);
        particles.Play();
        bits.Add<ParticleSystemAutoDestroy>();

        // A worker's blows have the sound of his clip.
        if (_look?.State == Clicking)
        {
            var source = bits.Add<SoundSource>();
            source.RingsOut = true;
            ServiceLocator.Get<ISoundManager>().PlaySound($"{Noise}-{World.Random.Next(Variants) + 1}", source);
        }
    }
}

/*
 * Starts and stops the Particles of its object, and on request its SoundSource, by the flags of an
 * entity binding. Awake collects these once, and ParkRenderComponent calls UpdateVisualState each
 * frame.
 */
using Engine;

namespace Tuppets.View;

/// <summary>Lets smoke, sparks and their sound come only while the entity is in the right state.</summary>
public class VisualStateParticleSystemComponent : Component, IVisualStateComponent
{
    public string[] RequiredStateFlags = [];

    public string[] ForbiddenStateFlags = [];

    /// <summary>The sound on the same object is switched too.</summary>
    public bool IncludeAudioSource;

    private IVisualGameEntityBinding? _entityBinding;
    private Particles? _particleSystem;
    private SoundSource? _audioSource;
    private StateFlags? _flags;

    public bool IsStateGiven() => _entityBinding is { } binding && _flags!.AreGiven(binding);

    public void UpdateVisualState()
    {
        // Particles are a precondition for the sound too: without them it isn't switched.
        if (_entityBinding.Alive() is null || _particleSystem.Alive() is not { } particles)
            return;
        var given = IsStateGiven();
        // Called every frame, so Play and Stop are used only when the particles differ from the
        // wanted state.
        if (given && !particles.IsPlaying)
            particles.Play();
        else if (!given && particles.IsPlaying)
            particles.Stop();
        if (IncludeAudioSource && _audioSource.Alive() is { } sound && sound.Enabled != given)
            sound.Enabled = given;
    }

    protected override void Awake()
    {
        _flags = new StateFlags(RequiredStateFlags, ForbiddenStateFlags);
        // A binding on the object itself goes before one further up.
        _entityBinding = Get<IVisualGameEntityBinding>() ?? GetAbove<IVisualGameEntityBinding>();
        _particleSystem = Get<Particles>();
        _audioSource = Get<SoundSource>();
    }
}

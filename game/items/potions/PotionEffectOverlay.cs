/*
 * Shows the rim and plays the particles below this object from the moment the potion input mode
 * starts until it ends. It knows the mode only through its two messages, to which it listens from
 * awakening to destruction.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Items;

/// <summary>The screen bubbles while the player holds a potion.</summary>
public class PotionEffectOverlay : ViewModelBehavior
{
    /// <summary>The coloured edge, as the spells have one.</summary>
    public SceneObject? Rim;

    private readonly List<MessageSubscriptionToken> _lifelong = [];

    public static void ToggleParticleSystems(IEnumerable<Particles> systems, bool play)
    {
        foreach (var system in systems)
        {
            if (play)
                system.Play();
            else
                system.Stop();
        }
    }

    protected override void OnAwake()
    {
        _lifelong.Add(_bus.Subscribe<PotionEffectInputModeStartedMessage>(_ => Show(true)));
        _lifelong.Add(_bus.Subscribe<PotionEffectInputModeEndedMessage>(_ => Show(false)));
    }

    /// <summary>
    /// The bus would otherwise go on calling Show on a destroyed object.
    /// </summary>
    protected override void OnDestroyed() => _lifelong.ForEach(token => token.Dispose());

    private void Show(bool isHeld)
    {
        Rim?.SetActive(isHeld);
        ToggleParticleSystems(Object.AllBelow<Particles>(), isHeld);
    }
}

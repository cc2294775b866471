using Engine;
using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>Particles over the screen while the player chooses the target of a time skip.</summary>
public class TimeSkipOverlays : Component
{
    private readonly List<MessageSubscriptionToken> _tokens = [];

    private IEnumerable<TimeSkipOverlayEffect> Overlays => Object.AllBelow<TimeSkipOverlayEffect>();

    protected override void Awake()
    {
        var bus = ServiceLocator.Get<IMessageBus>();
        _tokens.Add(bus.Subscribe<TimeSkipInputModeStartedMessage>(message => Overlays.FirstOrDefault(overlay => overlay.TimeSkipType == message.TimeSkipType)?.Play()));
        _tokens.Add(bus.Subscribe<TimeSkipInputModeEndedMessage>(_ => Overlays.ToList().ForEach(overlay => overlay.Stop())));
    }

    protected override void OnDestroyed() => _tokens.ForEach(token => token.Dispose());
}

/// <summary>The particles below it belong to one kind of time skip.</summary>
public class TimeSkipOverlayEffect : Component
{
    public TimeSkipType TimeSkipType;

    public void Play() => Object.AllBelow<Particles>().ForEach(particles => particles.Play());

    public void Stop() => Object.AllBelow<Particles>().ForEach(particles => particles.Stop());
}

/*
 * Ties the visibility of a game object to one feature of the unlock manager. Awake asks the
 * manager at once if it is ready, or else waits for the message that the unlocked objects have
 * arrived. Evaluate records the state and keeps the subscription in step with it; Show also
 * switches the object on or off.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.Buildings;

/// <summary>Hides its object until a feature is unlocked.</summary>
public class UnlockableFeatureButton : Component
{
    private IUnlockManager _manager = null!;
    private IMessageBus _bus = null!;
    /// <summary>
    /// True until the manager has answered, so OnEnable hides nothing before the state is known.
    /// </summary>
    private bool _unlocked = true;
    private MessageSubscriptionToken? _token;
    private MessageSubscriptionToken? _receivedToken;

    /// <summary>The feature, such as "spell_love".</summary>
    public new string Id { get; set; } = "";

    protected override void Awake()
    {
        _manager = ServiceLocator.Get<IUnlockManager>();
        _bus = ServiceLocator.Get<IMessageBus>();
        if (_manager.IsInitialized)
            Evaluate(_manager.IsObjectUnlocked(Id));
        else
            _receivedToken = _bus.Subscribe<UnlockedObjectsReceivedMessage>(_ => Show(_manager.IsObjectUnlocked(Id)));
    }

    protected override void OnEnable()
    {
        // Awake only records a locked state; the hiding happens here, and again whenever something
        // else activates the object while it is locked.
        if (!_unlocked)
            Object.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        // Otherwise the bus could still call a handler of a destroyed component.
        _token?.Dispose();
        _receivedToken?.Dispose();
    }

    private void Show(bool unlocked)
    {
        Evaluate(unlocked);
        Object.Alive()?.SetActive(unlocked);
    }

    // It listens for single unlocks exactly while it is locked.
    private void Evaluate(bool unlocked)
    {
        _unlocked = unlocked;
        if (!unlocked)
        {
            // Keeps an existing subscription, as the message for another feature comes through
            // here again with false.
            _token ??= _bus.Subscribe<UnlockedObjectMessage>(message => Show(message.UnlockedObjectId == Id));
            return;
        }
        _token?.Dispose();
        _token = null;
    }
}

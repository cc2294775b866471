/*
 * Shows or hides a spinner and a label as PendingBatchMessage messages arrive on the message bus.
 * With ShowPendingBathces off, it subscribes to nothing and switches its own object off.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Shows that the player's actions are on their way to the server.</summary>
public class BatchPendingDisplay : Component
{
    public bool ShowPendingBathces;
    public Picture? ImgSpinner;
    public Label? TxtSaving;

    private MessageSubscriptionToken? _subscription;

    protected override void Start()
    {
        if (ShowPendingBathces)
            _subscription = ServiceLocator.Get<IMessageBus>().Subscribe<PendingBatchMessage>(message => Show(message.BatchesPending));
        else
            Object.SetActive(false);
    }

    /// <summary>
    /// Ends the subscription, so that no message reaches Show after the component is gone. It is
    /// null if Start never subscribed.
    /// </summary>
    protected override void OnDestroyed() => _subscription?.Dispose();

    private void Show(bool isPending)
    {
        ImgSpinner.Alive()?.Object.SetActive(isPending);
        TxtSaving.Alive()?.Object.SetActive(isPending);
    }
}

using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Shop;

/// <summary>Buys the rest of something that takes time. Whatever follows from it happens only once it is paid.</summary>
/// <typeparam name="T">The command itself.</typeparam>
public abstract class FinishNowRequest<T>(IBasePrice price) : BasePaymentRequest<T>(price, 1)
    where T : FinishNowRequest<T>
{
    public bool IsPaid { get; private set; }

    /// <summary>When the work ends; none while it stands still.</summary>
    protected abstract EpochTime? CompletionTime { get; set; }

    /// <summary>False once there is nothing left to buy: the work may have ended while the player was making up his mind.</summary>
    protected virtual bool IsWorthBuying => CompletionTime?.GetRemainingSeconds() > 0;

    /// <summary>Asks the player, and buys on a yes.</summary>
    /// <param name="contentKey">Text key of the question.</param>
    /// <param name="onPaid">Closes the panel, tells the others.</param>
    public void Confirm(string contentKey, Action? onPaid = null) =>
        ShowConfirmationPopup(Loca.Get("popup_accelerate_title"), Loca.Get(contentKey), _ => Buy(onPaid), "berateradon", null, false);

    /// <summary>Buys without asking.</summary>
    public void Buy(Action? onPaid = null)
    {
        if (IsPaid || !IsWorthBuying)
            return;
        ServiceLocator.Get<IPaymentManager>().ExecuteRequest(this);
        if (IsPaid)
            onPaid?.Invoke();
    }

    protected sealed override void ExecuteCommand()
    {
        base.ExecuteCommand();
        IsPaid = true;
        Finish();
    }

    /// <summary>What was bought.</summary>
    protected virtual void Finish() => CompletionTime = EpochTime.NOW();
}

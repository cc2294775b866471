/*
 * Checks a price, pays it and handles the server's answer for commands that cost something.
 * PaymentManager.ExecuteRequest sets Balance and starts the command; ValidateExecution then either
 * stops in OnFail or goes on through OnValidatePriceSuccess to ExecutionValidated. ExecuteCommand
 * takes the price and keeps what Pay returned, AddTransferData sends that along, and ActionDone
 * reads the answer into Response. Subclasses that override these steps have to call the base
 * version, or the price is no longer checked, paid or sent.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>
/// A command that costs something. The price is checked and paid here before the command changes anything; what was paid
/// travels with it, and the server has the last word.
/// </summary>
/// <typeparam name="T">The command itself.</typeparam>
public abstract class BasePaymentRequest<T> : AbstractCommand, IPaymentRequest
    where T : BasePaymentRequest<T>
{
    private readonly uint _amount;
    private readonly bool _skipValidateStep;
    /// <summary>
    /// The price for a single piece; _amount is passed beside it wherever it is checked, paid or
    /// shown.
    /// </summary>
    private IBasePrice? _selectedPrice;
    /// <summary>
    /// Whatever the balance provider returned from Pay; null until ExecuteCommand has run.
    /// </summary>
    private object? _pricePayed;

    protected BasePaymentRequest(IBasePrice? price, uint amount)
    {
        SelectPrice(price);
        _amount = amount;
    }

    /// <summary>With several prices to choose from, the balance is left to the server.</summary>
    protected BasePaymentRequest(IEnumerable<IBasePrice> prices, uint amount)
    {
        // Copied once, so the sequence isn't run through again for the count and the first entry.
        // It must hold at least one price, or options[0] throws.
        var options = prices.ToArray();
        _amount = amount;
        _skipValidateStep = options.Length > 1;
        // The first price is only a preselection, which SelectPrice can replace before the command
        // is executed.
        SelectPrice(options[0]);
    }

    public virtual IBalanceProvider? Balance { get; set; }

    public virtual PaymentResponse? Response { get; private set; }

    public void SelectPrice(IBasePrice? price) => _selectedPrice = price;

    /// <summary>Asks the player, showing the whole price.</summary>
    public void ShowConfirmationPopup(
        string title, string content, NotificationButton.NotificationDelegate onConfirmed, string? icon, NotificationDelegate? onClose, bool showNegativButton)
    {
        // Without a selected price the popup simply shows none.
        IBasePrice[] prices = _selectedPrice == null ? [] : [new PriceAmount(_selectedPrice, _amount)];
        var config = NotificationConfigBuilder.CreatePopupNotificationConfig(title, content, onConfirmed, prices, icon, onClose, true, showNegativButton);
        MessageBus.Publish(new ShowPopupMessage(this, config));
    }

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        var response = new PaymentResponse();
        // An answer without data leaves the response at its defaults, and Result then reads
        // Success.
        if (result.data != null)
            RemoteServices.Converter.PopulateObject(response, result.data.ToString(Formatting.None), false);
        Response = response;
        response.Request = this;
        if (response.Result != PaymentResultIdent.Success)
        {
            OnFail(response.ErrorReason, response.Exception);
            // Runs after a refusal as well, so an override has to look at Response to tell the two
            // apart.
            OnPurchasePerformed();
            return;
        }
        Logger.Log("[Payment:r]Payment successful!");
        OnPurchasePerformed();
        // Comes last, so a subclass has finished its own OnPurchasePerformed before others hear of
        // the payment.
        MessageBus.Publish(new PaymentSuccessMessage(this, this));
    }

    protected override void ValidateExecution()
    {
        if (_selectedPrice == null)
        {
            Logger.Log("[Payment:r]ValidatePrice(): price was null!");
            OnFail(PaymentFailure.NoPriceSelected);
            return;
        }
        if (!_skipValidateStep)
        {
            // ExecuteRequest sets the provider before it starts the request. One that was started
            // without it shows the error popup and then throws.
            if (Balance == null)
            {
                OnFail(PaymentFailure.Invalid);
                throw new InvalidOperationException("Payment Error: BalanceProvider not set!");
            }
            var failure = Balance.HasSufficientBalance(_selectedPrice, _amount);
            if (failure != PaymentFailure.None)
            {
                // Nothing has been taken yet at this point, so there is nothing to give back.
                OnFail(failure);
                return;
            }
        }
        OnValidatePriceSuccess();
    }

    /// <summary>
    /// The place for further checks. An override that finds a fault calls OnFail and leaves out the
    /// base call, which keeps the command from being validated.
    /// </summary>
    protected virtual void OnValidatePriceSuccess() => ExecutionValidated();

    /// <summary>The server has answered, whatever it said.</summary>
    protected virtual void OnPurchasePerformed()
    {
    }

    /// <summary>
    /// Needs Balance and a selected price even where the balance check was skipped. If an override
    /// leaves out the base call, nothing is taken and price_payed is sent as null.
    /// </summary>
    protected override void ExecuteCommand() => _pricePayed = Balance!.Pay(_selectedPrice!, _amount);

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("price_payed", _pricePayed);

    protected void OnFail(PaymentFailure failure, string? detail = null)
    {
        var text = Loca.Get("purchase_fail_unknown");
        switch (failure)
        {
            case PaymentFailure.Level:
                Logger.Log("[Payment:r]Level requirements not met!");
                text = Loca.Get("purchase_fail_level");
                break;
            case PaymentFailure.Balance or PaymentFailure.BalancePremium:
                Logger.Log("[Payment:r]Insufficient balance!");
                // The provider's own popup takes the place of the error message. If it has none,
                // the general text is shown instead.
                if (Balance?.ShowInsufficientAlert(_selectedPrice!, _amount, failure) is { } alert)
                {
                    MessageBus.Publish(alert);
                    return;
                }
                break;
            default:
                Logger.Log(failure == PaymentFailure.Connection
                    ? "[Payment:r]Connection failure occured: " + detail
                    : $"[Payment:r]Error occured: {failure}! Detail: {detail}");
                // A detail, such as the exception text from the server, replaces the general text;
                // an empty one doesn't.
                text = string.IsNullOrEmpty(detail) ? text : detail;
                break;
        }
        MessageBus.Publish<ShowPopupMessage>(new ShowErrorMessage(this, text, Loca.Get("general_error")));
    }
}

using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>A purchase in the store has arrived: the player gets it, and the server need not list it any more.</summary>
public class FetchPaymentCommand : AbstractCommand
{
    private readonly VOUserPayment _payment;
    private readonly bool _isNew;

    public FetchPaymentCommand(VOUserPayment payment, IPaymentManager paymentManager)
    {
        _payment = payment;
        // The server lists a purchase until it knows that it has arrived, and that news may still be under way.
        _isNew = paymentManager.PaymentsInSession.Count(known => known.Id.Equals(payment.Id)) <= 1;
        Batch = BatchType.Instant;
    }

    public override string CommandName => "fetchPayedPremium";

    protected override void ExecuteCommand()
    {
        if (!_isNew)
            return;
        var products = ServiceLocator.Get<IProductManager>();
        products.AddProduct(products.GetTemplate(ProductManager.PRODUCT_CURRENCY_PREMIUM), _payment.Amount);
        MessageBus.Publish(new ShowPopupMessage(
            this, typeof(PaymentSuccessfulNotification), [new NotificationButton(Loca.Get("alert_button_ok"), null)], new PaymentSuccessfulNotificationData(_payment)));
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("payment_id", _payment.Id);

    protected override void OnCommandAdded()
    {
        if (_isNew)
            ServiceLocator.Get<IRewardManager>().GrantRewards(_payment.Rewards);
    }
}

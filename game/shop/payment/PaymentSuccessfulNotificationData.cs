/*
 * Bundles a payment with the texts and priority of its success popup; FetchPaymentCommand builds
 * it for a purchase that is new in this session.
 */
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>Tells what a purchase in the store has brought.</summary>
public class PaymentSuccessfulNotificationData : StandardNotificationData
{
    public PaymentSuccessfulNotificationData(VOUserPayment payment)
    {
        PaymentData = payment;
        Title = Loca.Get("popup_payment_successful_title");
        Content = Loca.Get("popup_payment_successful_content");
        // Set here, so callers needn't choose a priority themselves.
        Priority = PopupPriority.PRIORITY_USER_INTERACTION;
    }

    public VOUserPayment PaymentData { get; }
}

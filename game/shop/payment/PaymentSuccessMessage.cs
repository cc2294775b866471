/*
 * Announces a payment together with its request. The plain message fixes the type to
 * IPaymentRequest, so listeners needn't know the command's class.
 */
using Tuppets.Core;

namespace Tuppets.Shop;

public class PaymentSuccessMessage<TRequest>(object sender, TRequest request) : MessageBase(sender)
{
    public TRequest Request { get; } = request;
}

/// <summary>The server has accepted a payment.</summary>
public class PaymentSuccessMessage(object sender, IPaymentRequest request) : PaymentSuccessMessage<IPaymentRequest>(sender, request);

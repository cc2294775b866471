/*
 * Requests the packages and offers from the server; the answer goes to the handlers that
 * PaymentManager attached to getPaymentConfig.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Shop;

namespace Tuppets.Payment;

public class PaymentService : BaseService
{
    public readonly DunmarJsonCall<GetPaymentConfigResponse> getPaymentConfig;

    public PaymentService(IRemoteServices remoteServices) : base(remoteServices, "User")
    {
        getPaymentConfig = new DunmarJsonCall<GetPaymentConfigResponse>(this, "getPaymentConfig");
    }

    public void GetPaymentItems() => Send(getPaymentConfig);
}

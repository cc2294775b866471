/*
 * Wraps the remote call that fetches buy options and payment rewards, so that callers deal only
 * with typed callbacks. The call object is built once and used again for each request.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Shop;

namespace Dunmar.Payment;

public class PaymentService : BaseService
{
    private readonly DunmarJsonCall<GetPaymentPrototypesResponse> _getPaymentPrototypes;

    public PaymentService(IRemoteServices remoteServices) : base(remoteServices, "Payment")
    {
        _getPaymentPrototypes = new DunmarJsonCall<GetPaymentPrototypesResponse>(this, "getPaymentPrototypes");
    }

    /// <summary>
    /// The option goes last into Call, behind both callbacks; PaymentManager passes null for it.
    /// </summary>
    public void GetPaymentPrototypes(string? option, Action<GetPaymentPrototypesResponse> callback, Action<WebError>? errorCallback) =>
        _getPaymentPrototypes.Call(callback, errorCallback, option);
}

using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Shop;

/// <summary>Brings receipts to the server. It credits each once, however often it is sent.</summary>
public class ReceiptService(IRemoteServices remoteServices) : BaseService(remoteServices, "Payment"), IReceiptVerifier
{
    // A call of its own for each, so that two under way can't get each other's answer.
    public void Verify(StoreProduct product, Action<bool> onAnswer) =>
        new DunmarJsonCall<bool>(this, "submitReceipt").Call(onAnswer, null, product.Id, product.TransactionId, product.Receipt);
}

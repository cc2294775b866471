using Tuppets.Payment;

namespace Tuppets.Tools;

/// <summary>Whether the starter pack is bought. Of other purchases the game learns only at its next start.</summary>
public sealed class StoreAspect : IAspect
{
    public void Compare(Sides sides)
    {
        var key = sides.Game.Get<PaymentManager>().StarterPackRecordKey;
        sides.Same("starter pack", sides.GameUser.BoughtItems.ContainsKey(key), sides.User["payment_store_items"]?[key] != null);
    }
}

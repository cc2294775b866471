/*
 * Ties a countdown button to the end of a payment package, which is null if the package has no
 * duration.
 */
using Tuppets.Ui;

namespace Tuppets.Shop;

public class StarterpackButton : CountdownButton<VOPaymentPackage>
{
    public override int Priority => 100;

    public override DestroyButtonMessage.Button? Offer => DestroyButtonMessage.Button.Starterpack;

    protected override DateTime? EndTime => Data.EndTime;
}

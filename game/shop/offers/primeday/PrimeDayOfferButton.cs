/*
 * Ties a countdown button to the end date of a prime day offer; the counting is left to
 * CountdownButton.
 */
using Tuppets.Ui;

namespace Tuppets.Shop;

public class PrimeDayOfferButton : CountdownButton<VOPrimeDayOfferTemplate>
{
    public override int Priority => 110;

    public override DestroyButtonMessage.Button? Offer => DestroyButtonMessage.Button.PrimeDayOfferButton;

    protected override DateTime? EndTime => Data.EndTimeStamp;
}

/*
 * Ends a running harvest at once for a price. The price sums up the products, each by its value,
 * its amount and the time left out of the total. Delivery just moves the end time to now.
 */
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Suppliers;

public sealed class BuyAccelerateHarvest : PaidCommand
{
    public required string instance_id;

    private Workplace Place => Workplaces.Find(Player, "material_supplier", instance_id);

    protected override long Price
    {
        get
        {
            var place = Place;
            var total = Prices.HarvestDuration(Work.Length(place.Duration, WorkingOption.DurationFactor(Call, place.Option)), place.State.WorkBonus);
            // With 3 loads left, a factor of 2 and 5 pieces in a load, a product is priced for 30
            // pieces. A fraction of the factor is dropped.
            var times = Supplier.Of(Player, instance_id).QuarriesLeft * (int)WorkingOption.AmountFactor(Call, place.Option);
            var rest = Due.Rest(Call, place.State.EndTime);
            return place.Job["products"]!.Sum(product =>
                Prices.Rest((float)Tables.Product((string?)product["product_id"])["product_value"]!, rest, total, (int)product["amount"]! * times));
        }
    }

    protected override void Deliver() => Place.State.EndTime = Call.Now;
}

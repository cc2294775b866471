using Tuppets.Server.Calls;
using Tuppets.Server.Jobs;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Suppliers;

public sealed class BuyAccelerateHarvest : PaidCommand
{
    public required string instance_id;

    private Workplace Place => Workplaces.Find(Player, "material_supplier", instance_id);

    protected override double Price
    {
        get
        {
            var place = Place;
            var whole = Math.Ceiling(place.Duration * WorkingOption.DurationFactor(Call, place.Option) / Math.Max(1, (double)place.State.WorkBonus));
            var times = Supplier.Of(Player, instance_id).QuarriesLeft * Math.Truncate(WorkingOption.AmountFactor(Call, place.Option)) * Due.Rest(Call, place.State.EndTime, whole) / whole;
            return place.Job["products"]!.Sum(product => Math.Ceiling((int)product["amount"]! * times * (double)Tables.Product((string?)product["product_id"])["product_value"]!));
        }
    }

    protected override void Deliver() => Place.State.EndTime = Call.Now;
}

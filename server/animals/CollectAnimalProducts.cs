/*
 * Ends the collecting at a penned animal and credits its products, bounded by the Results of the
 * job.
 */
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Products;

namespace Tuppets.Server.Animals;

public sealed class CollectAnimalProducts : AnimalCommand
{
    public required ProductChanged[] products_changed;

    public override object? Run()
    {
        if (!(bool)Target["in_enclosure"]!)
            throw new Refusal("it isn't in a pen");
        var place = Finish("animal_collect");
        Credit(place, products_changed, place.Job["Results"]!, "Quantity");
        var animal = Target;
        Rest(animal);
        // Starts the wait again, which Animal.Advance counts down until the animal can give
        // something.
        animal["hunger_value"] = Renewal.LongestAnimalWait;
        return null;
    }
}

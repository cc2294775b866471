/*
 * Ends the looting of a hunted animal and credits what was found, bounded by the job's Loot.
 */
using Tuppets.Server.Products;

namespace Tuppets.Server.Animals;

public sealed class CollectLoot : AnimalCommand
{
    public required ProductChanged[] granted_loot;

    public override object? Run()
    {
        var place = Finish("animal_loot");
        Credit(place, granted_loot, place.Job["Loot"]!, "amount");
        var animal = Target;
        // Only with null here does Animal.Advance begin to count towards its return.
        animal["loot"] = null;
        Rest(animal);
        return null;
    }
}

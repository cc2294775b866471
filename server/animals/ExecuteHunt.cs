/*
 * Ends a hunt: the workers are finished, the animal is dead and its loot lies at the given cell.
 * CollectLoot takes it from there, and Animal.Advance brings the animal back later.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Park;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Animals;

public sealed class ExecuteHunt : AnimalCommand
{
    public required int cell_x;
    public required int cell_y;

    public override object? Run()
    {
        Grid.Check(cell_x, cell_y);
        var animal = Target;
        if (!(bool)animal["alive"]! || (bool)animal["in_enclosure"]!)
            throw new Refusal("it can't be hunted");
        var place = Workplaces.Find(Player, "animal_hunt", instance_id);
        // Without this a hunt could end that no worker was ever sent to.
        if (Workers.At(Player, place).Count == 0)
            throw new Refusal("nobody hunts it");
        Workers.Finish(Player, place, work_times);
        animal["alive"] = false;
        // Keeps just the product ids; the amounts are bounded when the loot is collected. With no
        // loot in the table it is null, and the wait for its return begins straight away.
        animal["loot"] = Template["loot_info"]?["Loot"] is JArray { Count: > 0 } loot ? new JArray(loot.Select(entry => entry["product_id"]!)) : null;
        animal["cell_x"] = cell_x;
        animal["cell_y"] = cell_y;
        new WorkRecord(animal).WorkBonus = 0;
        return null;
    }
}

/*
 * Moves a tamed animal from the park into a pen. The cell, the taming and the room in the pen are
 * checked before anything changes; then the workers are sent off and the record goes from the
 * loose animals into the pen's own array.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Park;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Animals;

public sealed class AnimalEnterEnclosure : AnimalCommand
{
    public required string enclosure_instance_id;
    public required int cell_x;
    public required int cell_y;

    public override object? Run()
    {
        Grid.Check(cell_x, cell_y);
        var (animal, template, pen) = (Target, Template, Player.Object("enclosures", enclosure_instance_id));
        if (!(bool)animal["tamed"]!)
            throw new Refusal("it is wild");
        if (Animal.WhyNotInto(Player, pen, animal) is { } reason)
            throw new Refusal(reason);
        // Comes before Rest, which wipes the job from the animal's record.
        Workers.Dismiss(Player, animal);
        Player.Documents.Remove("animals", instance_id);
        Rest(animal);
        // The flag is used up by moving in, so a second call for the same animal is refused.
        animal["tamed"] = false;
        animal["in_enclosure"] = true;
        // Without feed_info the decay is 0. As hunger_value starts at 0 as well,
        // Animal.HasSomethingToGive holds from the start.
        animal["hunger_decay"] = template["feed_info"]?["hunger_decay"] ?? 0;
        animal["hunger_value"] = 0.0;
        animal["cell_x"] = cell_x;
        animal["cell_y"] = cell_y;
        ((JArray)pen["animals"]!).Add(animal);
        Player.Count(animal["animal_id"] + "_enter_enclosure");
        return null;
    }
}

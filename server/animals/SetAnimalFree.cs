/*
 * Lets an animal out of its pen into the park, where it counts as wild. It is looked for only in
 * the named pen, so a loose animal or one from another pen is refused.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Park;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Animals;

public sealed class SetAnimalFree : AnimalCommand
{
    public required string enclosure_instance_id;
    public required int cell_x;
    public required int cell_y;

    public override object? Run()
    {
        Grid.Check(cell_x, cell_y);
        var animal = Player.Object("enclosures", enclosure_instance_id)["animals"]!.Cast<JObject>().FirstOrDefault(one => (string?)one["_id"] == instance_id)
            ?? throw new Refusal("it isn't in the pen");
        Workers.Dismiss(Player, animal);
        // Taken out of the pen's array before it is added to the loose ones, or Animal.All would
        // yield it twice.
        animal.Remove();
        Rest(animal);
        animal["in_enclosure"] = false;
        // It has to be tamed again before AnimalEnterEnclosure takes it.
        animal["tamed"] = false;
        animal["cell_x"] = cell_x;
        animal["cell_y"] = cell_y;
        Player.Documents.Add("animals", instance_id, animal);
        return null;
    }
}

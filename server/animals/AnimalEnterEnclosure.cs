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
        int SpaceOf(JToken one) => (int)Tables.Row("prototypes.animals", (string?)one["animal_id"])["tame_info"]!["required_space"]!;
        if (pen["animals"]!.Sum(SpaceOf) + SpaceOf(animal) > (int)Tables.Row("prototypes.enclosures", (string?)pen["enclosure_id"])["Space"]!)
            throw new Refusal("the pen is full");

        if (pen["animals"]!.Count() >= (int)template["tame_info"]!["max_roommates"]! || pen["animals"]!.Any(other => (string?)other["animal_id"] != (string?)animal["animal_id"]))
            throw new Refusal("it doesn't get on with those in the pen");
        Workers.Dismiss(Player, animal);
        Player.Documents.Remove("animals", instance_id);
        Rest(animal);
        animal["tamed"] = false;
        animal["in_enclosure"] = true;
        animal["hunger_decay"] = template["feed_info"]?["hunger_decay"] ?? 0;
        animal["hunger_value"] = 0.0;
        animal["cell_x"] = cell_x;
        animal["cell_y"] = cell_y;
        ((JArray)pen["animals"]!).Add(animal);
        Player.Count(animal["animal_id"] + "_enter_enclosure");
        return null;
    }
}

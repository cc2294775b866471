/*
 * Checks each pen of the player's own park in three ways against one server list of animal ids, so
 * the label of a mismatch tells which of the game's views differs.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Animals;

namespace Tuppets.Tools;

/// <summary>Which animal lives in which pen: by the pen's record, by its module and by the animal's own link.</summary>
public sealed class PensAspect : IAspect
{
    public void Compare(Sides sides)
    {
        // Taken once as an array because the loop below searches it again for each pen's linked
        // animals.
        var entities = sides.Game.Parks.Own.EntityManager.GetEntities().ToArray();
        foreach (var pen in entities.Select(entity => entity.GetModule<EnclosureDataProvider>()).OfType<EnclosureDataProvider>())
        {
            var record = sides.Park["enclosures"]!.FirstOrDefault(one => (string?)one["_id"] == pen.Id);
            // A pen without a server record gives an empty list here, so its animals in the game
            // still get compared with something.
            var server = new JArray(record?["animals"]!.Select(animal => animal["_id"]!) ?? []);
            var module = pen.Owner.GetModule<EnclosureContainerModule>()!;
            var linked = entities.Select(entity => entity.GetModule<AnimalDataProvider>()).Where(animal => animal?.Data.Enclosure == module);
            sides.Same($"pens[{pen.Id}].record", pen.Data.Animals.ConvertAll(animal => animal.id), server);
            sides.Same($"pens[{pen.Id}].module", module.GetAnimals().ConvertAll(animal => animal.Id), server);
            sides.Same($"pens[{pen.Id}].links", linked.Select(animal => animal!.Id).ToList(), server);
        }
    }
}

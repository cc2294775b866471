using Tuppets.Animals;
using Tuppets.Park;
using Tuppets.Server.Park;

namespace Tuppets.Tools;

/// <summary>All that stands or roams in the park, with its slots, stages, families, chambers and finish times.</summary>
public sealed class ObjectsAspect : IAspect
{
    private static readonly string[] _ofBuilding = ["research_id", "product_repair_id", "unlocked_equipmentslots", "times_used"];

    public void Compare(Sides sides)
    {
        var game = sides.Game.Parks.Own.EntityManager.GetEntities().Select(entity => entity.GetModule<ParkObjectDataProvider>()).OfType<ParkObjectDataProvider>().ToList();
        var server = ParkRecord.Lists.Where(list => list != "employees").SelectMany(list => sides.Park[list]!)
            .Concat(sides.Park["enclosures"]!.SelectMany(pen => pen["animals"]!)).ToDictionary(record => (string)record["_id"]!);
        foreach (var thing in game)
        {
            var name = $"objects.{thing.Data.TemplateId}[{thing.Id}]";
            server.Remove(thing.Id, out var record);
            // Animals walk about without telling the server, and those in a pen are objects of their own here.
            // In the cave the game doesn't keep which event a building came from.
            // What a mending bench says of its last recipe and of how many hooks are open, the game only reads,
            // and how often a pet or the building of an event has given its present.
            // The server hears of a newborn when the player has read the news.
            sides.Same(name, thing.Data, record, thing.Data switch
            {
                VOAnimal or VOPets => ["cell_x", "cell_y", "rotation", "flipped", "times_used"],
                Faith.VOContainer => ["event_id"],
                VOBuilding when (string?)record?.SelectToken("family_info.baby_name_id") == null => [.. _ofBuilding, "baby_name_id", "baby_gender"],
                VOBuilding => _ofBuilding,
                _ => ["animals"],
            });
        }
        foreach (var (id, record) in server)
        {
            var kind = record.Children<Newtonsoft.Json.Linq.JProperty>().FirstOrDefault(member => member.Name.Length > 3 && member.Name.EndsWith("_id", StringComparison.Ordinal))?.Value;
            sides.Differ($"objects.{kind}[{id}]", null, record);
        }
    }
}

/*
 * Gives cave commands access to the two storage chambers of the cave they name. Decorations and
 * Buildings each tell the chamber type and the record keys of its list and limit; Stored finds a
 * record with them and Store adds one, both by way of Chamber.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Cave;

/// <summary>Something done in the cave.</summary>
public abstract class CaveCommand : Command
{
    public required string container_instance_id;

    /// <summary>What the storage chambers are called: type, list, and number of places.</summary>
    protected static readonly (string Type, string List, string Slots) Decorations = ("DecoStorage", "decorations", "deco_slots_max");
    protected static readonly (string Type, string List, string Slots) Buildings = ("EventStorage", "buildings", "building_slots_max");

    protected JObject Chamber(string type) => Chambers.Of(Player, container_instance_id).FirstOrDefault(chamber => (string?)chamber["type"] == type)
        ?? throw new Refusal("the cave has no chamber for " + type);

    protected JObject Stored((string Type, string List, string Slots) kind, string id) =>
        Chamber(kind.Type)[kind.List]!.Cast<JObject>().FirstOrDefault(one => (string?)one["_id"] == id) ?? throw new Refusal($"the cave has no {id} among its {kind.List}");

    /// <summary>
    /// Counts as if the record were in already, and adds it only if that fits. With 2 places taken
    /// by two oaks and a fir, another oak still makes 2 kinds and goes in, while a new kind makes 3
    /// and is refused. A record without decoration_id counts by its own _id.
    /// </summary>
    protected void Store((string Type, string List, string Slots) kind, JObject record)
    {
        var chamber = Chamber(kind.Type);
        var list = (JArray)chamber[kind.List]!;

        // Decorations of one kind share a slot.
        if (list.Append(record).DistinctBy(one => (string?)(one["decoration_id"] ?? one["_id"])).Count() > (int)chamber[kind.Slots]!)
            throw new Refusal("there is no room in the cave");
        list.Add(record);
    }
}

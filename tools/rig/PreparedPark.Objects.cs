/*
 * Writes objects into the player's records on the server, with the fields that each kind needs.
 * Put does the common work: it finds the kind by its id, chooses a place, lets Equip fill in the
 * record and adds it to the player's documents. Field and Pen hand their additions to Put as a
 * change, while Building calls Stage afterwards, which looks the record up again. Last is shared
 * by these steps and holds the record made or staged last, so another call in between replaces it.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Rewards;
using Tuppets.Server.Storage;

namespace Tuppets.Tools;

// What stands in the park. Without a cell an object gets the free place nearest to the fire.
public sealed partial class PreparedPark
{
    /// <summary>
    /// Templates is the table below prototypes, List the player's document list and Key the field
    /// of a record that names its kind. They don't always match: the table decorations belongs to
    /// the list decoration. Constructions must stay last, because Furnished skips the last entry.
    /// </summary>
    private static readonly (string Templates, string List, string Key)[] _kinds =
    [
        ("buildings", "buildings", "building_id"), ("materialSuppliers", "material_suppliers", "material_supplier_id"), ("decorations", "decoration", "decoration_id"),
        ("fields", "fields", "field_id"), ("enclosures", "enclosures", "enclosure_id"), ("animals", "animals", "animal_id"), ("pets", "pets", "pets_id"),
        ("constructions", "constructions", "construction_plan_id"),
    ];

    /// <summary>The record of the object or villager that was put in or changed last.</summary>
    public JObject Last { get; private set; } = [];

    /// <summary>A new building, supplier, decoration, field, pen, wild animal, pet or construction site, by the id of its kind.</summary>
    public PreparedPark Put(string id, int? x = null, int? y = null, Action<JObject>? change = null)
    {
        // Without a match Find returns an empty tuple, so a null list means an unknown id.
        var (templates, list, key) = Array.Find(_kinds, kind => Tables.Find("prototypes." + kind.Templates, id) != null);
        if (list is null)
            throw new PlayFailure($"Nothing that can stand in a park is called {id}.");
        // A lone x or y is ignored; both are needed to fix the place.
        var place = x is null || y is null ? new FreeCells(Player).NearFire(id) : (X: x.Value, Y: y.Value);
        Last = new JObject { ["_id"] = NewId(), ["cell_x"] = place.X, ["cell_y"] = place.Y, ["scale"] = 1.0, ["rotation"] = 0.0, ["flipped"] = false, [key] = id };
        Equip(list, Last, Tables.Row("prototypes." + templates, id));
        // Runs after Equip, so it can overwrite the defaults, and before the record is added, so a
        // change that throws leaves nothing in the list.
        change?.Invoke(Last);
        Player.Documents.Add(list, (string)Last["_id"]!, Last);
        if (list is not ("animals" or "material_suppliers"))
            Player.Count(id + "_built");
        return this;
    }

    /// <summary>A new building that has gone through so many stages, with all that they bring.</summary>
    public PreparedPark Building(string id, int stage = 0, int? x = null, int? y = null) => Put(id, x, y).Stage(id, stage);

    /// <summary>Brings the newest building of a kind to a stage, also one that every park has.</summary>
    public PreparedPark Stage(string id, int stage)
    {
        Last = Newest("buildings", "building_id", id) ?? throw new PlayFailure($"The park has no {id}.");
        // Applies only the stages still missing: from stage 1 to stage 3, Take(3).Skip(1) leaves
        // the second and third upgrade. The number to skip is read once, before the loop. A stage
        // already reached changes nothing.
        foreach (var upgrade in (Tables.Row("prototypes.buildings", id)["upgrades"] ?? new JArray()).Take(stage).Skip((int)Last["upgrade_stage"]!))
        {
            var record = Server.Upgrades.Stage.Create((string)upgrade["Id"]!, finished: true);
            ((JArray)(Last["upgrades"] ??= new JArray())).Add(record.Record);
            Server.Upgrades.FinishUpgrade.Complete(Player, new Server.Buildings.Building(Last), record, upgrade);
        }
        return this;
    }

    /// <param name="growth">1: just sown, 2: half grown, 3: ripe.</param>
    public PreparedPark Field(string id, string? seed = null, int growth = 3, int? x = null, int? y = null) => Put(id, x, y, field =>
    {
        if (seed is null)
            return;
        var seconds = (int?)Tables.Product(seed)["seed_info"]?["growth_duration"] ?? throw new PlayFailure($"{seed} is no seed.");
        field["current_seed"] = seed;
        // The switch binds before the plus. A seed that takes 600 seconds is due in 600 when just
        // sown and in 290 when half grown, which is 10 seconds past the middle; ripe means due 10
        // seconds ago.
        field["completion_time"] = Player.Call.Now + growth switch { 1 => seconds, 2 => (seconds / 2) - 10, _ => -10 };
    });

    /// <summary>A pen with tame, hungry animals in it.</summary>
    public PreparedPark Pen(string id, string[]? animals = null, int? x = null, int? y = null) => Put(id, x, y, pen =>
    {
        var (width, depth) = FreeCells.SizeOf(id);
        foreach (var (i, kind) in (animals ?? []).Index())
        {
            // Places go round a block of two by two cells at the pen's middle. In a 4 by 4 pen at
            // (10, 10) they are (12, 12), (11, 12), (12, 11) and (11, 11), and a fifth animal
            // shares the first cell.
            var animal = NewAnimal(kind);
            (animal["_id"], animal["cell_x"], animal["cell_y"]) = (NewId(), (int)pen["cell_x"]! + (width / 2) - (i % 2), (int)pen["cell_y"]! + (depth / 2) - (i / 2 % 2));
            (animal["in_enclosure"], animal["hunger_decay"]) = (true, Tables.Row("prototypes.animals", kind)["feed_info"]?["hunger_decay"] ?? 0);
            ((JArray)pen["animals"]!).Add(animal);
            Player.Count(kind + "_enter_enclosure");
        }
    });

    /// <summary>Takes away all objects of a kind, or all of one of the park's lists, such as "material_suppliers".</summary>
    public PreparedPark Remove(string id)
    {
        foreach (var (_, list, key) in _kinds)
        {
            // Tame animals are kept inside their pen's record, so the kind of an animal finds only
            // those outside pens.
            foreach (var record in Player.Documents.All(list).Where(record => list == id || (string?)record[key] == id))
                Player.Documents.Remove(list, (string)record["_id"]!);
        }
        return this;
    }

    /// <summary>
    /// A container_id goes first; a record with none of the keys makes First throw.
    /// </summary>
    internal static string KindOf(JObject record) => (string)(record["container_id"] ?? _kinds.Select(kind => record[kind.Key]).First(id => id != null))!;

    /// <summary>
    /// Also matches a record's own id, and takes the last match in the list.
    /// </summary>
    private JObject? Newest(string list, string key, string id) => Player.Documents.All(list).FindLast(record => (string?)record[key] == id || (string?)record["_id"] == id);

    private void Equip(string list, JObject record, JObject template)
    {
        // Every list in _kinds has a case here; a new kind without one would get only the fields
        // that Put sets.
        switch (list)
        {
            case "buildings":
                // The first array whose name ends in "_slots" decides how many ids the building
                // gets; without one it gets none.
                var slots = template.Properties().Where(member => member.Name.EndsWith("_slots", StringComparison.Ordinal)).Select(member => member.Value).OfType<JArray>().FirstOrDefault();
                var building = new Server.Buildings.Building(record);
                building.Equip(Player, [.. (slots ?? []).Select(_ => NewId())]);
                building.AddStorage(Player);
                break;
            case "material_suppliers":
                record.Merge(new JObject { ["quarries_left"] = template["quarry_amount"], ["move_price"] = template["move_price"], ["work_bonus"] = 0.0, ["next_rewards"] = new JArray() });
                break;
            case "decoration" or "pets":
                record["times_used"] = 0;
                Loot.Renew(Player, record, template);
                break;
            case "fields":
                new Server.Fields.Field(record).Clear();
                break;
            case "enclosures":
                record["animals"] = new JArray();
                break;
            case "animals":
                // TryAdd keeps what Put has already set, so the id and cell of the copied animal
                // don't replace the new ones.
                foreach (var member in NewAnimal((string)template["_id"]!).Properties())
                    record.TryAdd(member.Name, member.Value);
                break;
            case "constructions":
                (record["work_finished_time"], record["may_finish"], record["work_bonus"], record["dropbonus"], record["working_option"]) = (null, false, 0.0, 0.0, null);
                // Each material starts at zero, with the needed amount taken from the plan.
                record["resources"] = new JArray(template["resources"]!.Select(need => new JObject
                {
                    ["product_id"] = need["product_id"],
                    ["needed"] = need["count"],
                    ["count"] = 0,
                    ["processed"] = 0
                }));
                break;
        }
    }

    // As one of its kind stands on new land.
    private JObject NewAnimal(string kind)
    {
        var wild = Tables["extension_contents"].SelectMany(land => land["animals"] ?? new JArray()).ToArray();
        // A kind that no land has borrows the first wild animal's record and gets its own
        // animal_id below. The clone keeps the changes made to it out of the tables.
        var animal = (JObject)(Array.Find(wild, one => (string?)one["animal_id"] == kind) ?? wild[0]).DeepClone();
        animal["animal_id"] = kind;
        return animal;
    }
}

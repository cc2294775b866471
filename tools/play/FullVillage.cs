using System.IO;
using Newtonsoft.Json.Linq;
using Tuppets.Desktop;
using Tuppets.Server.Buildings;
using Tuppets.Server.Fields;
using Tuppets.Server.Storage;
using Tuppets.Server.Upgrades;

namespace Tuppets.Tools;

/// <summary>A park that owns all lands and one of everything, each in all its stages, with villagers of every age.</summary>
public static class FullVillage
{
    public const string Name = "all";

    private const int Gap = 1;

    public static void Build(Player player)
    {
        var tables = player.Call.Tables;
        var manifest = System.Xml.Linq.XDocument.Load(Directory.GetFiles(Path.Combine(new Server.ServerSettings().ContentFolder, "assets/Manifests"), "gameobjects.*").Single());
        var sizes = manifest.Descendants("gameobject").ToDictionary(thing => (string)thing.Attribute("id")!, thing => (Reach(thing, "x", "width"), Reach(thing, "y", "height")));
        var ground = new FreeCells();
        foreach (var list in new[] { "buildings", "material_suppliers", "decoration", "animals" })
        {
            foreach (var old in player.Documents.All(list).ToArray())
                player.Documents.Remove(list, (string)old["_id"]!);
        }
        foreach (var cave in player.Documents.All("containers"))
            ground.Take((int)cave["cell_x"]!, (int)cave["cell_y"]!, sizes["container_cave"]);

        JObject? Put(string list, string key, string id, Action<JObject>? equip = null)
        {
            if (ground.Find(sizes[id]) is not { } place)
                return null;
            var record = new JObject
            {
                ["_id"] = Ids.Create(),
                ["cell_x"] = place.X,
                ["cell_y"] = place.Y,
                ["scale"] = 1.0,
                ["rotation"] = 0.0,
                ["flipped"] = false,
                [key] = id,
            };
            equip?.Invoke(record);
            player.Documents.Add(list, (string)record["_id"]!, record);
            return record;
        }

        IEnumerable<JObject> Prototypes(string kind) => tables["prototypes"][kind]!.Cast<JObject>();

        foreach (var building in Prototypes("buildings"))
        {
            var stages = (building["upgrades"] as JArray)?.Select(upgrade => (string)upgrade["Id"]!).ToArray() ?? [];
            for (var stage = 0; stage <= stages.Length; stage++)
            {
                Put("buildings", "building_id", (string)building["_id"]!, record =>
                {
                    var slots = building.Properties().Where(member => member.Name.EndsWith("_slots", StringComparison.Ordinal)).Select(member => member.Value).OfType<JArray>().FirstOrDefault();
                    Building.Equip(player, record, [.. Enumerable.Range(0, slots?.Count ?? 0).Select(_ => Ids.Create())]);
                    record["upgrade_stage"] = stage;
                    if ((string?)building["building_type"] == "extension")
                        record["extension_id"] = "Level02";
                    if (stage > 0)
                        record["upgrades"] = new JArray(stages.Take(stage).Select(Stage.Finished));
                });
            }
        }
        foreach (var supplier in Prototypes("materialSuppliers"))
        {
            foreach (var left in new[] { (int)supplier["quarry_amount"]!, 1, 0 })
                Put("material_suppliers", "material_supplier_id", (string)supplier["_id"]!, record => record.Merge(new JObject { ["quarries_left"] = left, ["move_price"] = 2, ["work_bonus"] = 0.0, ["next_rewards"] = new JArray() }));
        }
        foreach (var decoration in Prototypes("decorations"))
        {
            for (var used = 0; used <= (int)decoration["max_skips"]!; used++)
                Put("decoration", "decoration_id", (string)decoration["_id"]!, record => record.Merge(new JObject { ["times_used"] = used, ["next_rewards"] = new JArray() }));
        }
        var fields = Prototypes("fields").Select(field => (string)field["_id"]!).ToArray();
        var seeds = tables["products"]["products"]!.Where(product => product["seed_info"] is JObject).Select(product => (string)product["_id"]!).ToArray();
        for (var i = 0; i <= seeds.Length; i++)
        {
            Put("fields", "field_id", fields[i % fields.Length], record =>
            {
                Field.Clear(record);
                if (i < seeds.Length)
                    VillageCrops.Plant(player, record, seeds[i], VillageCrops.Ripe - (i / fields.Length % VillageCrops.Ripe));
            });
        }
        foreach (var site in Prototypes("constructions").Where((_, i) => i % 9 == 0))
        {
            Put("constructions", "construction_plan_id", (string)site["_id"]!, record => record.Merge(new JObject
            {
                ["work_finished_time"] = null,
                ["may_finish"] = false,
                ["work_bonus"] = 0.0,
                ["dropbonus"] = 0.0,
                ["working_option"] = null,
                ["resources"] = new JArray(site["resources"]!.Select(resource => new JObject { ["product_id"] = resource["product_id"], ["needed"] = resource["count"], ["count"] = 0, ["processed"] = 0 })),
            }));
        }
        foreach (var pet in Prototypes("pets"))
            Put("pets", "pets_id", (string)pet["_id"]!, record => record.Merge(new JObject { ["times_used"] = 0, ["next_rewards"] = new JArray() }));
        foreach (var pen in Prototypes("enclosures"))
            Put("enclosures", "enclosure_id", (string)pen["_id"]!, record => record["animals"] = new JArray());
        var wild = (JObject)tables["extension_contents"].SelectMany(land => land["animals"] ?? new JArray()).First();
        foreach (var animal in Prototypes("animals"))
        {
            Put("animals", "animal_id", (string)animal["_id"]!, record =>
            {
                foreach (var member in wild.Properties().Where(member => record[member.Name] == null))
                    record[member.Name] = member.Value;
            });
        }
        AddVillagers(player);
        player.Park["unlocked_extensions"] = new JArray(tables["extensions"].Select(land => land["_id"]));
        player.Park["current_food"] = player.Park["max_food"] = 500;
        player.User["evolevel"] = 30;
        (player.User["energy"], player.User["max_energy"]) = (400, 400);
        player.User["warehouse"]!["max_space"] = 20000;
        foreach (var product in tables["products"]["products"]!)
            player.Stock.Add((string)product["_id"]!, 40);
    }

    private static int Reach(System.Xml.Linq.XElement thing, string from, string size) =>
        thing.Descendants("rect").Select(rect => (int)rect.Attribute(from)! + (int)rect.Attribute(size)!).DefaultIfEmpty(1).Max();

    /// <summary>Each of the first villagers in every age of life.</summary>
    private static void AddVillagers(Player player)
    {
        foreach (var villager in player.Documents.All("employees").ToArray())
        {
            foreach (var phase in new[] { 1, 2, 3, 4 }.Except([(int)villager["life_phase"]!]))
            {
                var other = (JObject)Ids.Renewed(villager);
                other["life_phase"] = phase;
                other["age"] = Server.Villagers.Villager.StartAge(player.Call, phase);
                player.Documents.Add("employees", (string)other["_id"]!, other);
            }
        }
        player.Park["current_population"] = player.Documents.All("employees").Count;
    }

    /// <summary>Finds room row by row, so that things of a kind stand side by side.</summary>
    private sealed class FreeCells
    {
        private static readonly (int X, int Y, int Width, int Height)[] Lands = [(70, 86, 60, 56), (50, 66, 80, 18), (50, 86, 18, 56), (134, 66, 20, 76), (50, 144, 100, 20)];

        private readonly HashSet<(int X, int Y)> _closed = [];

        public FreeCells()
        {
            foreach (var line in File.ReadLines(Path.Combine(Folders.Resources, "BlockedCells.txt")))
            {
                if (line.Split(',') is [var x, var y, ..])
                    _closed.Add((int.Parse(x), int.Parse(y)));
            }
        }

        public (int X, int Y)? Find((int Width, int Depth) size)
        {
            foreach (var land in Lands)
            {
                for (var y = land.Y; y + size.Depth <= land.Y + land.Height; y++)
                {
                    for (var x = land.X; x + size.Width <= land.X + land.Width; x++)
                    {
                        if (IsFree(x, y, size))
                        {
                            Take(x, y, size);
                            return (x, y);
                        }
                    }
                }
            }
            return null;
        }

        public void Take(int x, int y, (int Width, int Depth) size)
        {
            foreach (var cell in Cells(x - Gap, y - Gap, size.Width + (2 * Gap), size.Depth + (2 * Gap)))
                _closed.Add(cell);
        }

        private bool IsFree(int x, int y, (int Width, int Depth) size) => !Cells(x, y, size.Width, size.Depth).Any(_closed.Contains);

        private static IEnumerable<(int X, int Y)> Cells(int x, int y, int width, int depth) =>
            from column in Enumerable.Range(x, width) from row in Enumerable.Range(y, depth) select (column, row);
    }
}

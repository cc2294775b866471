/*
 * Translates a type and an id, as villagers' records hold them, into a Workplace: the record with
 * the state of the work, the rates of the job and its plain duration. Workers writes end time,
 * bonus and option into that state under the keys chosen here, and Timed carries the change on to
 * further fields. Duration, food and readiness are worked out at the moment of the search, so a
 * place should be looked up anew after its record has changed.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Animals;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Jobs;

/// <summary>Finds the place where somebody works.</summary>
public static class Workplaces
{
    // In the order of the numbers under which they travel.
    private static readonly string[] AnimalJobs = ["none", "animal_collect", "animal_tame", "animal_loot"];

    /// <summary>
    /// The type decides which list the id belongs to. An unknown type is refused, and so is "none",
    /// which idle villagers carry.
    /// </summary>
    public static Workplace Find(Player player, string type, string id) => type switch
    {
        "material_supplier" => OfSupplier(player, id),
        "construction" => OfSite(player, id),
        "production_slot" => OfProduction(player, id),
        "research_slot" => OfResearch(player, id),
        "repair_slot" => OfRepair(player, id),
        "upgrade_building" => OfUpgrade(player, id),
        "pray" => OfPraying(player, id),
        "field" => OfField(player, id),
        // A hunt has no time of its own: it counts as done whenever it ends.
        "animal_hunt" => new Workplace(type, id, new JObject { ["completion_time"] = player.Call.Now }, Template(player, id, "hunt_info"), 0) { WearsOnce = true, TeachesOnce = true },
        "animal_loot" => OfAnimal(player, type, id, "loot_info", "loot_duration"),
        "animal_tame" => OfAnimal(player, type, id, "tame_info", "duration"),
        "animal_collect" => OfAnimal(player, type, id, "collect_info", "Duration"),
        _ => throw new Refusal("nobody can work at " + type),
    };

    /// <summary>
    /// All remaining quarries are worked in one go: 3 quarries of 600 seconds and 2 food make 1800
    /// seconds and 6 food for each worker. With none left the place isn't ready.
    /// </summary>
    private static Workplace OfSupplier(Player player, string id)
    {
        var supplier = player.Object("material_suppliers", id);
        var template = player.Call.Tables.Row("prototypes.materialSuppliers", (string?)supplier["material_supplier_id"]);
        var quarries = (int)supplier["quarries_left"]!;
        return new Workplace("material_supplier", id, supplier, template, (int)template["quarry_duration"]! * quarries)
        {
            TimeKey = "quarry_completion_delta_time",
            CountsPlainTime = true,
            Food = (int)template["needed_food"]! * quarries,
            IsReady = quarries > 0,
            Activities = template["products"]!.SelectMany(product => product["activity_types"] ?? new JArray()),
        };
    }

    /// <summary>
    /// The duration shrinks to the delivered share, 750 of 1000 seconds with 30 of 40 pieces, yet
    /// work can begin only when each resource is complete.
    /// </summary>
    private static Workplace OfSite(Player player, string id)
    {
        var site = player.Object("constructions", id);
        var plan = player.Call.Tables.Row("prototypes.constructions", (string?)site["construction_plan_id"]);
        var delivered = site["resources"]!.Sum(resource => (double)resource["count"]!) / site["resources"]!.Sum(resource => (double)resource["needed"]!);
        return new Workplace("construction", id, site, plan, (int)((int)plan["construction_time"]! * delivered))
        {
            TimeKey = "work_finished_time",
            IsReady = site["resources"]!.All(resource => (int)resource["count"]! == (int)resource["needed"]!),
            Timed = working =>
            {
                // Resources count as processed while somebody works and fall back to 0 when the
                // last one leaves early. After finished work Unassign doesn't set the time anew,
                // so they stay processed.
                foreach (var resource in site["resources"]!)
                    resource["processed"] = working ? resource["count"] : 0;
            },
        };
    }

    /// <summary>
    /// Time and food grow with the quantity: 5 pieces of 120 seconds take 600. A recipe without
    /// needed_food costs none.
    /// </summary>
    private static Workplace OfProduction(Player player, string id)
    {
        var slot = Building.FindSlot(player, "production_slots", id);
        var recipe = player.Call.Tables.Row("products.product_conversions", (string?)slot["product_conversion_id"]);
        return new Workplace("production_slot", id, slot, recipe, (int)recipe["duration"]! * (int)slot["quantity"]!)
        {
            Food = ((int?)recipe["needed_food"] ?? 0) * (int)slot["quantity"]!,
            ExperienceFactor = player.Call.Tables.Constant("production_xp_multiplier"),
            IsReady = (bool)slot["started"]!,
        };
    }

    /// <summary>
    /// The research named in the slot gives the rates, and nobody can begin before the slot is
    /// started.
    /// </summary>
    private static Workplace OfResearch(Player player, string id)
    {
        var slot = Building.FindSlot(player, "research_slots", id);
        var research = player.Call.Tables.Row("researches", (string?)slot["research_id"]);
        return new Workplace("research_slot", id, slot, research, (int)research["duration"]!) { IsReady = (bool)slot["started"]! };
    }

    /// <summary>
    /// There is no table row for this job, so one is put together from the slot's repairs. Food and
    /// time are summed, 60 and 90 seconds to 150, while experience is averaged from the pairs of
    /// gain and duration. A loss of 0 means that repairing wears nothing.
    /// </summary>
    private static Workplace OfRepair(Player player, string id)
    {
        var slot = Building.FindSlot(player, "repair_slots", id);
        var repairs = RepairSlot.Repairs(player, slot).ToList();
        var job = new JObject
        {
            ["needed_food"] = repairs.Sum(repair => (int)repair["needed_food"]!),
            ["durability_loss"] = 0,
            ["experience_gain"] = Learning.Average([.. repairs.Select(repair => ((float)repair["experience_gain"]!, (int)repair["duration"]!))]),
            ["activity_types"] = new JArray("none"),
        };
        return new Workplace("repair_slot", id, slot, job, repairs.Sum(repair => (int)repair["duration"]!)) { IsReady = (bool)slot["started"]! };
    }

    /// <summary>
    /// The id is the building's, but the state is the first started upgrade within it. Without one
    /// the search is refused, so readiness needs no check of its own.
    /// </summary>
    private static Workplace OfUpgrade(Player player, string id)
    {
        var building = player.Object("buildings", id);
        var upgrade = building["upgrades"]!.Cast<JObject>().FirstOrDefault(upgrade => (bool)upgrade["started"]!) ?? throw new Refusal("the building isn't being extended");
        var template = Building.UpgradeTemplate(player, building, (string)upgrade["upgrade_id"]!);
        return new Workplace("upgrade_building", id, upgrade, template, (int)template["upgrade_duration"]!);
    }

    /// <summary>
    /// Here "started" follows from the work instead of being its condition: it turns true with the
    /// first worker and false when the work is broken off. Equipment in use loses 1 for each
    /// second, and experience is never gained.
    /// </summary>
    private static Workplace OfPraying(Player player, string id)
    {
        var slot = Building.FindSlot(player, "praying_slot", id);
        var job = new JObject { ["needed_food"] = 0, ["durability_loss"] = 1, ["experience_gain"] = 0, ["activity_types"] = new JArray("none") };
        return new Workplace("pray", id, slot, job, (int)player.Call.Tables.Constant("pray_time"))
        {
            OptionKey = "workingoption",
            Timed = working => slot["started"] = working,
        };
    }

    /// <summary>
    /// The job is the seed's own seed_info, so callers must find the place before they clear the
    /// field. Plain time counts: with 600 seconds of growth, a duration factor of 2 and an amount
    /// factor of 1.5, 1200 seconds of work count as 600 times 1.5, which is 900.
    /// </summary>
    private static Workplace OfField(Player player, string id)
    {
        var field = player.Object("fields", id);
        var seed = player.Call.Tables.Product((string?)field["current_seed"])["seed_info"] ?? throw new Refusal("nothing is sown there");
        return new Workplace("field", id, field, seed, (int)seed["growth_duration"]!) { CountsPlainTime = true };
    }

    /// <summary>
    /// Serves three jobs on one animal, whose templates name the duration differently. Looting
    /// needs a dead animal with its loot laid out, collecting one that has something to give, and
    /// taming a living wild one outside an enclosure. Taming wears tools once, the others by plain
    /// time. A job without activities of its own takes those of its loot. The index in AnimalJobs
    /// goes into current_job, 3 for looting and 0 for nobody at work, so that order must stay.
    /// </summary>
    private static Workplace OfAnimal(Player player, string type, string id, string info, string duration)
    {
        var (job, animal) = (Template(player, id, info), Animal.Find(player, id));
        return new Workplace(type, id, animal, job, (int)job[duration]!)
        {
            CountsPlainTime = type != "animal_tame",
            WearsOnce = type == "animal_tame",
            IsReady = type switch
            {
                "animal_loot" => !(bool)animal["alive"]! && animal["loot"] is JArray,
                "animal_collect" => Animal.HasSomethingToGive(animal),
                _ => (bool)animal["alive"]! && !(bool)animal["tamed"]! && !(bool)animal["in_enclosure"]!,
            },
            Activities = job["activity_types"] ?? new JArray(job["Loot"]?.SelectMany(loot => loot["activity_types"] ?? new JArray()).ToList() ?? []),
            Timed = working => animal["current_job"] = working ? Array.IndexOf(AnimalJobs, type) : 0,
        };
    }

    /// <summary>
    /// Looks up the animal's kind and takes the section for one job; a kind without that section
    /// can't be used for it.
    /// </summary>
    private static JToken Template(Player player, string animal, string info) =>
        player.Call.Tables.Row("prototypes.animals", (string?)Animal.Find(player, animal)["animal_id"])[info] ?? throw new Refusal("that can't be done with the animal");
}

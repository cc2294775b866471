/*
 * Turns a type of work and an id into a Workplace, which joins the record of the work's end, bonus
 * and option with the rates and the length of the job. Find picks the builder for the type; it
 * looks up the player's record and the matching table row, and works out duration, food and
 * readiness from how things stand now. A Workplace is therefore built anew for each Find and goes
 * stale when its record changes. What Workers writes to State lands in the player's record, except
 * for a hunt, whose state is made up on the spot.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Animals;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Construction;
using Tuppets.Server.Fields;
using Tuppets.Server.Storage;
using Tuppets.Server.Suppliers;

namespace Tuppets.Server.WorkingPlaces;

/// <summary>Finds the place where somebody works.</summary>
public static class Workplaces
{
    // In the order of the numbers under which they travel.
    private static readonly string[] AnimalJobs = ["none", "animal_collect", "animal_tame", "animal_loot"];

    /// <summary>
    /// Types without a case, "none" among them, are refused; Workers.PlaceOf catches that and
    /// treats the villager as having no place.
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
        "animal_hunt" => new Workplace(type, id, new WorkRecord([]) { EndTime = player.Call.Now }, Template(player, id, "hunt_info"), 0) { WearsOnce = true, TeachesOnce = true },
        "animal_loot" => OfAnimal(player, type, id, "loot_info", "loot_duration"),
        "animal_tame" => OfAnimal(player, type, id, "tame_info", "duration"),
        "animal_collect" => OfAnimal(player, type, id, "collect_info", "Duration"),
        _ => throw new Refusal("nobody can work at " + type),
    };

    private static Workplace OfSupplier(Player player, string id)
    {
        // The supplier is itself the record of the work, so it is passed on as the state.
        var supplier = Supplier.Of(player, id);
        var template = supplier.Template(player);
        var quarries = supplier.QuarriesLeft;
        // Time and food both grow with the quarries left: at 60 seconds each, 3 of them take 180.
        // With none left the length is 0, and IsReady keeps everybody away.
        return new Workplace("material_supplier", id, supplier, template, (int)template["quarry_duration"]! * quarries)
        {
            CountsPlainTime = true,
            Food = (int)template["needed_food"]! * quarries,
            IsReady = quarries > 0,
            Activities = template["products"]!.SelectMany(product => product["activity_types"] ?? new JArray()),
        };
    }

    private static Workplace OfSite(Player player, string id)
    {
        var site = Site.Of(player, id);
        var plan = player.Call.Tables.Row("prototypes.constructions", site.ConstructionPlanId);
        // The share of all resources that is there, as a double so that the division keeps its
        // fraction. With 30 of 40 needed it is 0.75, and a construction_time of 200 becomes 150
        // seconds.
        var delivered = site.Resources.Sum(resource => (double)resource["count"]!) / site.Resources.Sum(resource => (double)resource["needed"]!);
        return new Workplace("construction", id, site, plan, (int)((int)plan["construction_time"]! * delivered))
        {
            // Each resource must have exactly the count it needs; a large enough sum isn't enough,
            // since one kind could still be missing.
            IsReady = site.Resources.All(resource => (int)resource["count"]! == (int)resource["needed"]!),
            Timed = site.Process,
        };
    }

    private static Workplace OfProduction(Player player, string id)
    {
        // One slot makes a whole batch, so duration and food are multiplied by its quantity: a
        // recipe of 60 seconds made 4 times takes 240.
        var slot = Building.FindSlot(player, WorkSlot.Production, id);
        var recipe = player.Call.Tables.Row("products.product_conversions", slot.ProductConversionId);
        return new Workplace("production_slot", id, slot, recipe, (int)recipe["duration"]! * slot.Quantity)
        {
            Food = ((int?)recipe["needed_food"] ?? 0) * slot.Quantity,
            ExperienceFactor = player.Call.Tables.Constant("production_xp_multiplier"),
            IsReady = slot.Started,
        };
    }

    private static Workplace OfResearch(Player player, string id)
    {
        var slot = Building.FindSlot(player, WorkSlot.Research, id);
        var research = player.Call.Tables.Row("researches", slot.ResearchId);
        // The length comes straight from the table, and nobody can be assigned before the slot has
        // started.
        return new Workplace("research_slot", id, slot, research, (int)research["duration"]!) { IsReady = slot.Started };
    }

    private static Workplace OfRepair(Player player, string id)
    {
        var slot = Building.FindSlot(player, WorkSlot.Repair, id);
        var repairs = RepairSlot.Repairs(player, slot).ToList();
        // One slot can hold several repairs, so there is no single table row to use and a job is
        // put together in the same form. Food is summed, while the experience gains go to
        // Learning.Average along with their durations. A durability_loss of 0 means that nothing
        // the villager carries wears out here.
        var job = new JObject
        {
            ["needed_food"] = repairs.Sum(repair => (int)repair["needed_food"]!),
            ["durability_loss"] = 0,
            ["experience_gain"] = Learning.Average([.. repairs.Select(repair => ((float)repair["experience_gain"]!, (int)repair["duration"]!))]),
            ["activity_types"] = new JArray("none"),
        };
        return new Workplace("repair_slot", id, slot, job, repairs.Sum(repair => (int)repair["duration"]!)) { IsReady = slot.Started };
    }

    private static Workplace OfUpgrade(Player player, string id)
    {
        var building = Building.Of(player, id);
        // The id is that of the building, not of the upgrade, so the first upgrade that has
        // started is taken as the one being worked on.
        var upgrade = building.Upgrades.FirstOrDefault(upgrade => upgrade.Started) ?? throw new Refusal("the building isn't being extended");
        var template = building.UpgradeTemplate(player, upgrade.UpgradeId);
        return new Workplace("upgrade_building", id, upgrade, template, (int)template["upgrade_duration"]!);
    }

    private static Workplace OfPraying(Player player, string id)
    {
        var slot = Building.FindSlot(player, WorkSlot.Praying, id);
        // Praying has no table row, so its rates are set here: no food, no experience, and a wear
        // of 1 for each second worked.
        var job = new JObject { ["needed_food"] = 0, ["durability_loss"] = 1, ["experience_gain"] = 0, ["activity_types"] = new JArray("none") };
        // IsReady stays true, because the slot isn't started beforehand: Timed sets Started when
        // somebody works and clears it when nobody does.
        return new Workplace("pray", id, slot, job, (int)player.Call.Tables.Constant("pray_time"))
        {
            Timed = working => slot.Started = working,
        };
    }

    private static Workplace OfField(Player player, string id)
    {
        var field = new Field(player.Object("fields", id));
        // The job is the seed_info of what is sown now, so growth_duration and the rates change
        // with the seed; a product without seed_info is refused.
        var seed = player.Call.Tables.Product(field.CurrentSeed)["seed_info"] ?? throw new Refusal("nothing is sown there");
        return new Workplace("field", id, field, seed, (int)seed["growth_duration"]!) { CountsPlainTime = true };
    }

    private static Workplace OfAnimal(Player player, string type, string id, string info, string duration)
    {
        // The callers name the key of the duration because each kind of job spells it differently
        // in its table.
        var (job, animal) = (Template(player, id, info), Animal.Find(player, id));
        // The animal's record holds the state itself. Loot needs a dead animal with a loot list,
        // collecting needs something to give, and taming needs a living, untamed animal outside
        // the enclosure. If the job names no activity types, those of its Loot entries are
        // gathered. Timed stores the job as its position in AnimalJobs, so animal_tame becomes 2,
        // and 0 when nobody works.
        return new Workplace(type, id, new WorkRecord(animal), job, (int)job[duration]!)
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
    /// Goes from the player's animal to the row of its kind and takes one section of it, such as
    /// hunt_info; a kind without that section can't be used for the job.
    /// </summary>
    private static JToken Template(Player player, string animal, string info) =>
        player.Call.Tables.Row("prototypes.animals", (string?)Animal.Find(player, animal)["animal_id"])[info] ?? throw new Refusal("that can't be done with the animal");
}

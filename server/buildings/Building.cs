/*
 * Gives typed access to the JSON record of a building, so that what is set here lands in that
 * record. Of, Find, Where and FindSlot get buildings or slots from the player's documents, while
 * the templates come from the tables. Equip fills a new record: slots first, then the figures
 * through ApplyTables, then the family or the present. IsOutdated and Refit bring a building up to
 * what its type has gained in the tables.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;
using Tuppets.Server.Saved;
using Tuppets.Server.Storage;
using Tuppets.Server.Upgrades;

namespace Tuppets.Server.Buildings;

/// <summary>A building of the park with its slots and stages.</summary>
public sealed partial class Building(JObject record) : RecordView(record)
{
    private const string List = "buildings";

    /// <summary>
    /// IsOutdated and Refit go through these kinds only, so a kind that isn't listed gains no slots
    /// in buildings that already stand.
    /// </summary>
    private static readonly string[] SlotKinds = [WorkSlot.Production, WorkSlot.Research, WorkSlot.Repair, WorkSlot.Sacrifice];

    /// <summary>The name of its type.</summary>
    public string BuildingId => (string)Record["building_id"]!;

    /// <summary>The land to which it is the way, or none.</summary>
    public string? ExtensionId => (string?)Record["extension_id"];

    public bool Charged
    {
        get => (bool)Record["charged"]!;
        set => Record["charged"] = value;
    }

    /// <summary>
    /// Also chooses the loot of an event building, through Loot.OfStage.
    /// </summary>
    public int UpgradeStage
    {
        get => (int)Record["upgrade_stage"]!;
        set => Record["upgrade_stage"] = value;
    }

    /// <summary>Stages that are finished or begun. None for what has no stages.</summary>
    public IEnumerable<Stage> Upgrades => Objects("upgrades").Select(stage => new Stage(stage));

    /// <summary>
    /// Worked out by ApplyTables from the table and the finished stages, like SacrificeSpace and
    /// MaxSacrifices; a value set by hand is overwritten the next time.
    /// </summary>
    public int CurMaxProduction
    {
        get => (int)Record["cur_max_production"]!;
        set => Record["cur_max_production"] = value;
    }

    public int SacrificeSpace
    {
        get => (int)Record["sacrifice_space"]!;
        set => Record["sacrifice_space"] = value;
    }

    public int SacrificeCurrent
    {
        get => (int)Record["sacrifice_current"]!;
        set => Record["sacrifice_current"] = value;
    }

    public int MaxSacrifices
    {
        get => (int)Record["max_sacrifices"]!;
        set => Record["max_sacrifices"] = value;
    }

    /// <summary>
    /// Change it through Teach, which hands the new factor to the villagers who live here; set
    /// alone, it leaves them with the old one.
    /// </summary>
    public double ExperienceFactor
    {
        get => (double)Record["experience_factor"]!;
        set => Record["experience_factor"] = value;
    }

    /// <summary>
    /// Null unless Equip gave the building a family, which it does for the type "population" only.
    /// </summary>
    public Family? FamilyInfo => Record["family_info"] is JObject family ? new Family(family) : null;

    /// <summary>
    /// For callers that can't go on without a family; it refuses where FamilyInfo gives null.
    /// </summary>
    public Family Family => FamilyInfo ?? throw new Refusal($"nobody can live in {BuildingId}");

    /// <summary>The present that an event building has ready, or none.</summary>
    public JObject? EventBuildingData
    {
        get => Record["event_building_data"] as JObject;
        set => Record["event_building_data"] = value;
    }

    public static Building Of(Player player, string id) => new(player.Object(List, id));

    /// <summary>
    /// Gives null for an unknown id, so the caller decides what that means.
    /// </summary>
    public static Building? Find(Player player, string id) => player.Documents.Find(List, id) is { } record ? new Building(record) : null;

    public static List<Building> All(Player player) => Where(player, _ => true);

    public static List<Building> Where(Player player, Func<Building, bool> test) =>
        player.Documents.Where(List, record => test(new Building(record))).ConvertAll(record => new Building(record));

    /// <summary>A slot of any building by its id.</summary>
    public static WorkSlot FindSlot(Player player, string kind, string id) =>
        player.Documents.Mentioning(List, id).SelectMany(record => new Building(record).Slots(kind)).FirstOrDefault(slot => slot.Id == id)
        ?? throw new Refusal($"no building has {id} among its {kind}");

    /// <summary>
    /// Makes new views at each call, but over the same slot records, so changes through them last.
    /// </summary>
    public IEnumerable<WorkSlot> Slots(string kind) => Objects(kind).Select(slot => new WorkSlot(slot, kind));

    public WorkSlot Slot(string kind, string id) =>
        Slots(kind).FirstOrDefault(slot => slot.Id == id) ?? throw new Refusal($"the building has no {id} among its {kind}");

    public Stage Upgrade(string id) => Upgrades.FirstOrDefault(upgrade => upgrade.UpgradeId == id) ?? throw new Refusal("the building has no stage " + id);

    /// <summary>
    /// Needs the "upgrades" array, which Equip creates only for types with stages.
    /// </summary>
    public void Plan(Stage stage) => ((JArray)Record["upgrades"]!).Add(stage.Record);

    public JObject Template(Player player) => player.Call.Tables.Row("prototypes.buildings", BuildingId);

    public JObject UpgradeTemplate(Player player, string id) =>
        Template(player)["upgrades"]?.Cast<JObject>().FirstOrDefault(upgrade => (string?)upgrade["Id"] == id) ?? throw new Refusal("the building can't get a stage " + id);

    /// <summary>Fills in what a new building of the type has; the ids of its slots come from the game.</summary>
    public void Equip(Player player, string[]? slotIds)
    {
        var template = Template(player);
        Charged = false;
        UpgradeStage = 0;
        SacrificeCurrent = 0;
        // Types without stages get no list at all, and Upgrades is empty for them.
        if (template["upgrades"] != null)
            Record["upgrades"] = new JArray();

        // Each AddSlots call passes over a kind that the template doesn't have, so all four can
        // stand here for any type.
        AddSlots(template, WorkSlot.Production, slotIds, slot =>
        {
            slot.ProductConversionId = null;
            slot.Quantity = 0;
            slot.ForgetPotions();
            slot.Record["unlocked"] = false;
            slot.Record["dropbonus"] = 0.0;
        });
        AddSlots(template, WorkSlot.Research, slotIds, slot =>
        {
            slot.ResearchId = null;
            slot.Record["ready"] = true;
        });
        AddSlots(template, WorkSlot.Repair, slotIds, RepairSlot.Equip);
        AddSlots(template, WorkSlot.Sacrifice, slotIds, slot =>
        {
            slot.ProductSacrificeId = null;
            slot.Quantity = 0;
            // A sacrifice slot goes without these fields of work.
            foreach (var work in new[] { "work_bonus", "working_option", "planned" })
                slot.Record.Remove(work);
        });
        // Needs the slots above, since it writes the limits into them. No stage is finished yet,
        // so the plain figures of the table apply and the player's energy stays as it is.
        ApplyTables(player);

        switch ((string?)template["building_type"])
        {
            case "population":
                // Created only after ApplyTables, which therefore finds nobody to teach yet.
                Record["family_info"] = Family.Create(Id).Record;
                break;
            case "eventbuilding":
                EventBuildingData = new JObject { ["event_id"] = template["event_id"] ?? "", ["times_used"] = 0 };
                // A new event building stands at stage 0, so its first present is that stage's.
                Loot.Renew(player, EventBuildingData, Loot.OfStage(template, 0));
                break;
        }
    }

    /// <summary>Whether its kind has gained stages or slots since it was built.</summary>
    public bool IsOutdated(Player player)
    {
        var template = Template(player);
        // Only gains count: 4 slots in the table against 3 in the record make it outdated, 3
        // against 4 don't. A list missing from the record counts as 0.
        return (template["upgrades"] != null && Record["upgrades"] == null) || SlotKinds.Any(kind => template[kind] is JArray slots && slots.Count > (Record[kind]?.Count() ?? 0));
    }

    /// <summary>
    /// Equips a blank building of the same id and type beside the real one and takes over from it
    /// what the real one lacks, so existing slots keep their ids and work.
    /// </summary>
    public void Refit(Player player)
    {
        var template = Template(player);
        // No ids come from the game here, so the server makes them.
        var ids = SlotKinds.SelectMany(kind => template[kind] ?? new JArray()).Select(_ => player.Call.Settings.NewId()).ToArray();
        var like = new JObject { ["_id"] = Id, ["building_id"] = BuildingId };
        new Building(like).Equip(player, ids);
        // Must come before the loop, which counts the record's own list of each kind and fails if
        // there is none.
        NewFields.FillIn(Record, like);
        foreach (var kind in SlotKinds.Where(kind => like[kind] != null))
        {
            // Slots are matched by position: with 2 in the record and 3 in the blank one, the
            // first two are skipped and the third is added. It relies on new slots standing at the
            // end of the table's list.
            foreach (var slot in like[kind]!.Skip(Record[kind]!.Count()).ToList())
                ((JArray)Record[kind]!).Add(slot.DeepClone());
        }
    }

    // The place for prayers is a single one.
    private IEnumerable<JObject> Objects(string list) => Record[list] switch
    {
        JArray records => records.Cast<JObject>(),
        JObject record => [record],
        _ => [],
    };

    /// <summary>
    /// Builds the whole list of a kind anew, the id at each position going to the template at the
    /// same position; a list already there is replaced.
    /// </summary>
    private void AddSlots(JObject template, string kind, string[]? ids, Action<WorkSlot> equip)
    {
        if (template[kind] is not JArray templates)
            return;
        // The number of ids must match exactly. Null is refused too, even for an empty list of
        // templates.
        if (ids?.Length != templates.Count)
            throw new Refusal($"{BuildingId} has {templates.Count} {kind}");
        Record[kind] = new JArray(templates.Select((slotTemplate, i) =>
        {
            var slot = WorkSlot.Create(ids[i], Id, kind, slotTemplate);
            // Only slots with this limit in the table get the two fields for product slots.
            if (slotTemplate["max_product_slots"] is { } most)
            {
                slot.Record["max_product_slots"] = most;
                slot.Record["unlocked_equipmentslots"] = slotTemplate["initial_unlocked_slots"];
            }
            // Runs last, so that a kind can overwrite or remove what was set before.
            equip(slot);
            return slot.Record;
        }));
    }
}

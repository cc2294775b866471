/*
 * Wraps the JSON record of one slot: the properties read and write that record and keep nothing
 * beside it. Create builds the record from a template and lets Clear bring it to the idle state.
 * The kind isn't stored; it only picks the key handed to the base class, workingoption for a
 * praying slot and working_option for the others.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Buildings;

/// <summary>A place of a building at which something is made, thought out, mended, offered or prayed for.</summary>
public sealed class WorkSlot(JObject record, string kind) : PlannedWork(record, kind == Praying ? "workingoption" : "working_option")
{
    // Members of the building's record that hold its slots.
    public const string Production = "production_slots";
    public const string Research = "research_slots";
    public const string Repair = "repair_slots";
    public const string Sacrifice = "sacrifice_slots";
    public const string Praying = "praying_slot";

    /// <summary>
    /// Create always writes a type, but RepairSlot.Equip removes it again, and the cast throws on a
    /// missing value.
    /// </summary>
    public int Type => (int)Record["type"]!;

    public bool Locked
    {
        get => (bool)Record["locked"]!;
        set => Record["locked"] = value;
    }

    /// <summary>How many are made, or offered, at once.</summary>
    public int Quantity
    {
        // Create writes no quantity and the cast throws on a missing one, so it has to be set
        // before it is read.
        get => (int)Record["quantity"]!;
        set => Record["quantity"] = value;
    }

    public string? ProductConversionId
    {
        get => (string?)Record["product_conversion_id"];
        set => Record["product_conversion_id"] = value;
    }

    public string? ResearchId
    {
        get => (string?)Record["research_id"];
        set => Record["research_id"] = value;
    }

    public string? ProductSacrificeId
    {
        get => (string?)Record["product_sacrifice_id"];
        set => Record["product_sacrifice_id"] = value;
    }

    public int MaxProduction
    {
        set => Record["max_production"] = value;
    }

    public int MaxSacrifices
    {
        set => Record["max_sacrifices"] = value;
    }

    /// <summary>
    /// Without a Type in the template the slot gets type 0. Json.NET clones a token that already
    /// has a parent, so the template stays as it is.
    /// </summary>
    public static WorkSlot Create(string id, string building, string kind, JToken template)
    {
        var slot = new WorkSlot(new JObject
        {
            ["_id"] = Ids.Checked(id),
            ["building_instance_id"] = building,
            ["type"] = template["Type"] ?? 0,
            ["locked"] = template["Locked"],
            ["price"] = template["Price"],
        }, kind);
        slot.Clear();
        return slot;
    }

    /// <summary>Nobody works there any more.</summary>
    public void Clear()
    {
        // Only these five members are reset; the lock, the quantity and the ids of what is made,
        // researched or offered stay.
        EndTime = null;
        WorkBonus = 0;
        WorkingOption = null;
        Started = false;
        Planned = false;
    }
}

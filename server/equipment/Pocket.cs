using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Equipment;

/// <summary>Where a villager carries something, or a hook of the workshop that mends things.</summary>
public sealed class Pocket(JObject record) : RecordView(record)
{
    public bool Locked
    {
        get => (bool)Record["locked"]!;
        set => Record["locked"] = value;
    }

    public int DyeColor
    {
        set => Record["dye_color"] = value;
    }

    public Item? Equipment
    {
        get => Record["equipment"] is JObject item ? new Item(item) : null;
        set => Record["equipment"] = value?.Record;
    }

    /// <param name="categories">What alone fits in; anything without them.</param>
    public static Pocket Create(string id, bool locked, params int[] categories) =>
        new(new JObject { ["_id"] = id, ["locked"] = locked, ["categories"] = new JArray(categories) }) { DyeColor = 0, Equipment = null };
}

using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Equipment;

/// <summary>A tool, weapon or piece of clothing outside the store.</summary>
public sealed class Item(JObject record) : RecordView(record)
{
    public Item(string product, float durability) : this([]) => (EquipmentId, Durability) = (product, durability);

    /// <summary>The product that it is.</summary>
    public string EquipmentId
    {
        get => (string)Record["equipment_id"]!;
        set => Record["equipment_id"] = value;
    }

    public float Durability
    {
        get => (float)Record["durability"]!;
        set => Record["durability"] = value;
    }
}

/*
 * Data of a single piece or of a stock record. The template isn't written to JSON, so it has to be
 * linked again after reading.
 */
using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Items;

/// <summary>A tool, weapon or piece of clothing.</summary>
public class VOEquipment : AbstractExtensionDataProvider<IEquipmentExtension>, IEquipment
{
    [JsonProperty("equipment_id")]
    public MongoId EquipmentId { get; set; }

    public virtual float Durability { get; set; }

    [JsonIgnore]
    public virtual IEquipmentTemplate? Template { get; set; }

    [JsonIgnore]
    public virtual bool AverageCalculated { get; set; }

    [JsonIgnore]
    public virtual IUserProduct UserProduct { get; set; } = null!;

    public override void AddExtensionData(IEquipmentExtension? data)
    {
        // Linked first, so the data knows its piece when the base class takes it.
        data?.Equipment = this;
        base.AddExtensionData(data);
    }
}

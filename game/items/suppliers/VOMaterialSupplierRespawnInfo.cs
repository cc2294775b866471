using Newtonsoft.Json;

namespace Tuppets.Items;

/// <summary>How the material suppliers of one template come back.</summary>
public class VOMaterialSupplierRespawnInfo
{
    [JsonProperty("material_supplier_id")]
    public string MaterialSupplierId { get; set; }

    /// <summary>Seconds from one supplier to the next.</summary>
    [JsonProperty("charge_time")]
    public int ChargeTime { get; set; }

    [JsonProperty("outside")]
    public int Outside { get; set; }

    [JsonProperty("respawn_limit")]
    public int RespawnLimit { get; set; }

    /// <summary>So many suppliers with something left stop the refilling.</summary>
    [JsonIgnore]
    public int Limit => Outside + RespawnLimit;
}

using Newtonsoft.Json;

namespace Tuppets.Items;

public class VOMaterialSupplierRespawnRemaining
{
    /// <summary>Seconds until the next supplier is refilled.</summary>
    [JsonProperty("remaining")]
    public int Remaining { get; set; }
}

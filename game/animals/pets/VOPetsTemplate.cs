using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Animals;

public class VOPetsTemplate : VOParkObjectTemplate
{
    /// <summary>In seconds.</summary>
    [JsonProperty("charge_time")]
    public int ChargeTime { get; set; }
}

/*
 * Holds energy and its maximum as a plain record, readable from JSON or built by hand to pass to
 * the provider.
 */
using Newtonsoft.Json;

namespace Tuppets.Progress;

public class EnergyInfo : IEnergyInfo
{
    [JsonProperty("energy")]
    public float Energy { get; set; }

    [JsonProperty("max_energy")]
    public float MaxEnergy { get; set; }
}

public class GetEnergyInfoResponse : EnergyInfo;

/*
 * Holds the settings of one cave chamber as read from JSON, and is the base for chamber kinds with
 * settings of their own.
 */
using Newtonsoft.Json;

namespace Tuppets.Faith;

public class VOContainerChamberTemplate : IContainerChamberTemplate
{
    [JsonProperty("chamber_id")]
    public string Id { get; set; }

    public ContainerChamberType Type { get; set; }

    [JsonProperty("min_evolevel")]
    public int MinEvoLevel { get; set; }

    public bool Locked { get; set; }
}

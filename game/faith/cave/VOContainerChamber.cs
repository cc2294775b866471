using Newtonsoft.Json;

namespace Tuppets.Faith;

public class VOContainerChamber : IContainerChamber
{
    [JsonProperty("chamber_id")]
    public string Id { get; set; }

    [JsonProperty("container_instance_id")]
    public string ContainerInstanceId { get; set; }

    public ContainerChamberType Type { get; set; }
}

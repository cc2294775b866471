using Newtonsoft.Json;

namespace Tuppets.Faith;

[JsonConverter(typeof(VOContainerChamberTemplateConverter))]
public interface IContainerChamberTemplate
{
    string Id { get; }

    ContainerChamberType Type { get; }

    int MinEvoLevel { get; }

    /// <summary>Locked chambers are not made for a container.</summary>
    bool Locked { get; }
}

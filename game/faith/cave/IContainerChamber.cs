/*
 * Describes a chamber record, which Newtonsoft reads through VOContainerChamberConverter to get
 * the class that fits its type.
 */
using Newtonsoft.Json;

namespace Tuppets.Faith;

[JsonConverter(typeof(VOContainerChamberConverter))]
public interface IContainerChamber
{
    /// <summary>The id of its template.</summary>
    string Id { get; }

    string ContainerInstanceId { get; }

    ContainerChamberType Type { get; }
}

/*
 * Records which container template a cave follows and which chambers it has.
 */
using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Faith;

/// <summary>The cave.</summary>
public class VOContainer : VOParkObject
{
    public string container_id { get; set; }

    /// <summary>
    /// A null from the JSON becomes an empty list, so readers needn't check.
    /// </summary>
    public List<IContainerChamber> Chambers { get; set => field = value ?? []; } = [];

    [JsonIgnore]
    public override string TemplateId => container_id;
}

/*
 * Holds what all chamber records share, and picks the class for each type. Create makes a chamber
 * from a template, and VOContainerChamberConverter uses OfType alone when reading JSON.
 */
using Newtonsoft.Json;

namespace Tuppets.Faith;

public class VOContainerChamber : IContainerChamber
{
    [JsonProperty("chamber_id")]
    public string Id { get; set; }

    [JsonProperty("container_instance_id")]
    public string ContainerInstanceId { get; set; }

    public ContainerChamberType Type { get; set; }

    /// <summary>A new, empty chamber for that cave.</summary>
    public static VOContainerChamber Create(IContainerChamberTemplate template, VOContainer container)
    {
        // OfType sets no values, so id, cave and type are filled in here.
        var chamber = OfType(template.Type);
        (chamber.Id, chamber.ContainerInstanceId, chamber.Type) = (template.Id, container.id, template.Type);
        // The slots are set only if both record and template are for storage.
        if (chamber is IStorageChamber storage && template is IStorageChamberTemplate slots)
            storage.MaxSlots = slots.InitialFreeSlots;
        return chamber;
    }

    /// <summary>
    /// Null or a type without a class of its own gives the plain record, so unknown chambers can
    /// still be read.
    /// </summary>
    internal static VOContainerChamber OfType(ContainerChamberType? type) => type switch
    {
        ContainerChamberType.DecoStorage => new VODecoStorageChamber(),
        ContainerChamberType.Highscores => new VOHighscoresChamber(),
        ContainerChamberType.Paintings => new VOPaintingsChamber(),
        ContainerChamberType.EventStorage => new VOEventStorageChamber(),
        _ => new VOContainerChamber(),
    };
}

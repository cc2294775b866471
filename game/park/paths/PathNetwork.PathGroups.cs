namespace Tuppets.Park;

public sealed partial class PathNetwork
{
    /// <summary>Who may enter a cell.</summary>
    [Flags]
    public enum PathGroups : uint
    {
        None = 0,
        /// <summary>The open park: strolling villagers, pets and animals.</summary>
        UnassignedDudes = 1,
        /// <summary>The working cells of buildings, construction sites and fields.</summary>
        AssignedDudes = 2,
        AllDudes = UnassignedDudes | AssignedDudes,
        Enclosure = 4,
        EnclosureEntrance = 8,
        All = 0x0fffffff,
    }
}

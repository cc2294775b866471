using Tuppets.Buildings;
using Tuppets.Park;

namespace Tuppets.Faith;

public interface IContainerManager
{
    IEnumerable<VOContainerTemplate> ContainerTemplates { get; }

    /// <summary>The player has come far enough to put things there.</summary>
    bool ContainerUsable(string containerId);

    /// <summary>Puts a decoration of the park into the cave, or tells why not.</summary>
    void MoveDecoToCave(DecorationDataProvider parkDeco);

    /// <summary>The same for the building of an event.</summary>
    void MoveBuildingToCave(BuildingDataProvider parkBuilding);
}

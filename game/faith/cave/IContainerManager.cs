using Tuppets.Buildings;
using Tuppets.Park;

namespace Tuppets.Faith;

/// <summary>Knows what a cave can have, and carries things between it and the park.</summary>
public interface IContainerManager
{
    IEnumerable<VOContainerTemplate> ContainerTemplates { get; }

    bool ChamberUnlockable(IContainerChamberTemplate template);

    bool ChamberUnlockable(VOContainer container, string chamberId);

    List<IContainerChamberTemplate>? GetChamberTemplates(string containerId);

    IContainerChamberTemplate? GetChamberTemplate(string containerId, string chamberId);

    IContainerChamberTemplate? GetChamberTemplate(string containerId, ContainerChamberType type);

    /// <summary>Lets the player place a stored decoration. It stays in the cave if the player gives up.</summary>
    /// <param name="decorationId">The id of its plan.</param>
    void MoveDecoToPark(string decorationId, ContainerModule container);

    /// <summary>Puts a decoration of the park into the cave, or tells why not.</summary>
    void MoveDecoToCave(DecorationDataProvider parkDeco);

    /// <summary>The same for the building of an event.</summary>
    void MoveBuildingToCave(BuildingDataProvider parkBuilding);

    /// <param name="buildingId">The id of its plan.</param>
    /// <param name="instanceId">Which one, where several of that plan are stored; else the first.</param>
    void MoveBuildingToPark(string buildingId, ContainerModule container, MongoId? instanceId = null);

    /// <summary>The player has come far enough to put things there.</summary>
    bool ContainerUsable(string containerId);
}

using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Park;

/// <summary>The ground that the player owns. All but the last operation speak of the park on screen.</summary>
public interface IExtensionManager
{
    IParkExtension? GetExtension(MongoId extensionId);

    /// <summary>Asks the player and buys the ground that the building opens.</summary>
    void ExtendPark(IExtensionBuilding building);

    bool HasUserExtension(string extensionId);

    IEnumerable<IParkExtension> GetUserExtensions();

    bool IsPositionUnlocked(int x, int y);

    ExtensionDef GetExtensionDef(MongoId id);

    ExtensionDef GetDefContainingPosition(int x, int y);

    /// <summary>One shared rectangle, filled anew by every call; none before a park is there.</summary>
    Rectangle2D? GetAccessibleBounds(int x, int y);

    void SetPark(IPark park);

    IEnumerable<VOMaterialSupplierRespawnInfo> GetMaterialSupplierRespawnInfos();

    /// <summary>Those of the player's own park, whatever park is on screen.</summary>
    IEnumerable<VOMaterialSupplierRespawnInfo> GetMaterialSupplierRespawnInfosForUser();
}

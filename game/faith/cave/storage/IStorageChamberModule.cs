using Tuppets.Park;

namespace Tuppets.Faith;

/// <summary>
/// A chamber that keeps objects of the park. They are named by their template's id; an instance id picks one of several
/// that have a slot each.
/// </summary>
public interface IStorageChamberModule : IContainerChamberModule
{
    bool Collectable(string objectId, MongoId? instanceId = null);

    /// <summary>Collects one present of what the tile shows, if the basket takes it.</summary>
    void Collect(ChamberObjectViewModel decoVM);

    /// <summary>Throws one away, after a yes.</summary>
    void Remove(string objectId, MongoId? instanceId = null);

    bool HasSlotAvailable(string objectId);
}

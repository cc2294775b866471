using Tuppets.Core;

namespace Tuppets.Faith;

/// <summary>What altars offer, and the decisions there that need a question or a price.</summary>
public interface ISacrificeManager
{
    IEnumerable<ISacrifice> GetSacrificesForBuilding(string buildingTemplateId);

    ISacrifice? GetSacrifice(string? id);

    IEnumerable<ISacrifice> GetSacrificeConversionsForBuilding(string buildingTemplateId);

    void CancelSacrifice(ISacrificeSlot slot, GameEntity building, bool showConfirmation);

    void StartSacrifice(ISacrificeSlot? slot, ISacrifice sacrifice, int amount, GameEntity building);

    void AccerlerateSacrifice(VOSacrificeSlot slot, GameEntity building);
}

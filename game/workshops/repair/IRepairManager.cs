using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Workshops;

/// <summary>The recipes of mending, and the decisions about it that cost something or need a question.</summary>
public interface IRepairManager
{
    IEnumerable<IRepairing> GetRepairingsForBuilding(string buildingTemplateId);

    /// <summary>An error for an id that no recipe has.</summary>
    IRepairing GetRepairing(string repairingId);

    /// <summary>An error for a product that can't be mended.</summary>
    IRepairing GetRepairing(IProductTemplate template);

    void CancelRepairing(IRepairSlot slot, GameEntity building, bool showConfirmation);

    /// <summary>Spends the materials of a planned slot; offers to buy those that lack.</summary>
    void StartRepairing(IRepairSlot slot, GameEntity building);

    /// <summary>Offers the rest of the work for crystals.</summary>
    void AccelerateRepairing(IRepairSlot slot);
}

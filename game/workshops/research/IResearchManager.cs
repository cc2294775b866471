using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Workshops;

/// <summary>Knows all ideas, and which of them the tribe has had. Lists are in the order of their levels.</summary>
public interface IResearchManager
{
    bool IsResearching { get; }

    IResearch? GetResearch(string researchId);

    void StartResearch(IResearchSlot slot, GameEntity building);

    IEnumerable<ProductCount> GetMissingProducts(IResearch research);

    IEnumerable<IResearch> GetResearchesForBuilding(string buildingTemplateId);

    IEnumerable<IResearch> GetResearchesForBuildingAndEvoLevel(string buildingTemplateId, int evoLevel);

    /// <summary>Those that unlock a plan or a stage.</summary>
    IEnumerable<IResearch> GetRequiredResearchesForConstruction(string id);

    bool IsResearchFinished(string researchId);

    /// <summary>0 for a building without ideas.</summary>
    int GetMaxEvoLevelForBuilding(string buildingTemplateId);

    /// <summary>9999 for a building without ideas.</summary>
    int GetMinEvoLevelForBuilding(string buildingTemplateId);

    /// <summary>Does nothing while an idea is planned or started.</summary>
    void OpenResearchWindow();

    void CancelResearch(IResearchSlot slot, GameEntity building, bool showConfirmation);

    /// <summary>The slot that is started, or none.</summary>
    VOResearchSlot? GetCurrentResearch();
}

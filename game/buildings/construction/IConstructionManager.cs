using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Buildings;

/// <summary>Turns plans into what stands in the park.</summary>
public interface IConstructionManager
{
    IEnumerable<IConstructionPlan> ConstructionPlans { get; }

    /// <summary>Replaces a site by what was built there.</summary>
    /// <returns>None when its plan builds nothing; the site stays then.</returns>
    GameEntity? ConstructionFinished(ConstructionDataProvider constructionDataProvider);

    /// <returns>None when there is no such plan.</returns>
    VOConstructionPlan? GetPlan(string planId);

    /// <summary>Brings all materials to a site. The player is asked first where that takes crystals.</summary>
    /// <param name="showResourceEffect">What comes from the basket is seen to fly there.</param>
    void StartConstruction(ConstructionDataProvider construction, bool showResourceEffect);

    /// <summary>What the stock lacks of the materials that are still to be brought.</summary>
    IEnumerable<ProductCount> GetMissingProducts(VOConstruction construction);

    /// <summary>Makes what the plan builds without a site and without a price.</summary>
    GameEntity CreateConstructionForFree(string templateId, Cell origin);
}

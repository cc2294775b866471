using Tuppets.Core;

namespace Tuppets.Buildings;

/// <summary>Turns plans into what stands in the park.</summary>
public interface IConstructionManager
{
    /// <returns>None when there is no such plan.</returns>
    VOConstructionPlan? GetPlan(string planId);

    /// <summary>Makes what the plan builds without a site and without a price.</summary>
    GameEntity CreateConstructionForFree(string templateId, Cell origin);
}

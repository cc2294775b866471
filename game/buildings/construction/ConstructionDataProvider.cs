using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Buildings;

/// <summary>A construction site. It goes when its building stands, so it has no removal of its own.</summary>
public class ConstructionDataProvider : ParkObjectDataProvider<VOConstructionPlan, VOConstruction>
{
    public ConstructionDataProvider(GameEntity owner, VOConstructionPlan template, VOConstruction data)
        : base(owner, template, data, GameEntityTypeDrask.CONSTRUCTIONS)
    {
        CreateAction = "createConstruction";
        UpdateAction = "updateConstruction";
    }
}

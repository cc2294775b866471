using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Buildings;

public class ConstructionManager(IFactoryManager factoryManager) : IConstructionManager
{
    public VOConstructionPlan? GetPlan(string planId) => factoryManager.GetFactory<ConstructionFactory>()?.GetTemplate(planId);

    public GameEntity CreateConstructionForFree(string templateId, Cell origin)
    {
        var plan = GetPlan(templateId) ?? throw new KeyNotFoundException("No plan found for " + templateId);
        var record = new VOParkObject { id = MongoId.CreateNew(), cell_x = origin.X, cell_y = origin.Y, Rotation = 0, Scale = 1 };
        var entity = factoryManager.CreateNewEntityFromPlan(plan, record) ?? throw new InvalidOperationException($"The plan {templateId} builds nothing.");
        entity.CurrentState = GameEntityState.Default;
        return entity;
    }
}

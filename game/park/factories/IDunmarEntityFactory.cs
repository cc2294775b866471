using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>A factory whose objects have templates. A template without a layout makes no entity.</summary>
public interface IDunmarEntityFactory
{
    GameEntity? CreateNewEntityByTemplateId(string templateId);

    GameEntity? CreateNewEntityFromPlan(string planId, VOParkObject? record);

    VOParkObjectTemplate? GetTemplateByPlanID(string planId);

    VOParkObjectTemplate? GetTemplate(string templateId);

    GameEntity? CreateEntity(VOParkObject record);
}

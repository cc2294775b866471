using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Buildings;

/// <summary>Builds construction sites: their templates are the plans.</summary>
public class ConstructionFactory(
    IInstanceManager instanceManager, IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOConstructionPlan, VOConstruction>(messageBus, "construction", batchManager, soundManager)
{
    protected override void ModifyData(VOConstructionPlan template, VOConstruction record)
    {
        if (string.IsNullOrEmpty(record.construction_plan_id))
        {
            record.construction_plan_id = template.id;
        }
    }

    protected override void AddModules(GameEntity entity, VOConstructionPlan template, VOConstruction record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        var paths = instanceManager.Current.PathNetwork;
        entity.AddModule(new ConstructionPlacableModule(entity, instanceManager));
        entity.AddModule(new ConstructionDataProvider(entity, template, record));
        entity.AddModule(new WorkingPlacePathModule(paths, PathNetwork.PathGroups.AssignedDudes, null));
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        SetBlockingCells(entity);
    }
}

using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Animals;

public class FieldFactory(
    IInstanceManager instanceManager, IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOFieldTemplate, VOField>(messageBus, "field", batchManager, soundManager)
{
    protected override void ModifyData(VOFieldTemplate template, VOField record) => record.field_id ??= template.id;

    protected override void AddModules(GameEntity entity, VOFieldTemplate template, VOField record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        entity.AddModule(new FieldDataProvider(entity, template, record, ServiceLocator.Get<IProductManager>()));
        entity.AddModule(new WorkingPlacePathModule(instanceManager.Current.PathNetwork, PathNetwork.PathGroups.AssignedDudes, null));
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        if (instanceManager.IsOwn)
        {
            entity.AddModule(new EntityPlacementModule(ServiceLocator.Get<IInputManager>(), false, MessageBus));
        }
        entity.AddModule(new ConstructionPlacableModule(entity, instanceManager));
        SetBlockingCells(entity);
    }
}

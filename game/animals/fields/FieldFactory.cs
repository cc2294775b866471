using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

public class FieldFactory(
    IInstanceManager instanceManager, IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOFieldTemplate, VOField>(messageBus, "field", batchManager, soundManager)
{
    protected override void ModifyData(VOFieldTemplate template, VOField record) => record.field_id ??= template.id;

    protected override void AddModules(GameEntity entity, VOFieldTemplate template, VOField record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        var paths = instanceManager.Current.PathNetwork;
        var plot = new FieldDataProvider(entity, template, record, ServiceLocator.Get<IProductManager>(), MessageBus, ServiceLocator.Get<IPaymentManager>());
        entity.AddModule(plot);
        entity.AddModule(new WorkingPlaceAssignmentModule(plot, plot, paths, "working", MessageBus, ServiceLocator.Get<IFoodManager>()));
        // Fences and terraces stay closed to the workers too.
        entity.AddModule(new WorkingPlacePathModule(paths, PathNetwork.PathGroups.AssignedDudes, definition.ValidCells));
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        if (instanceManager.IsOwn)
            entity.AddModule(new EntityPlacementModule(ServiceLocator.Get<IInputManager>(), false, MessageBus));
        entity.AddModule(new ConstructionPlacableModule(entity, instanceManager));
        SetBlockingCells(entity);
    }
}

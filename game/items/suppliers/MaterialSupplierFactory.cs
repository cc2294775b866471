using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Items;

public class MaterialSupplierFactory(
    IInstanceManager instanceManager, IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOMaterialSupplierTemplate, VOMaterialSupplier>(messageBus, "material", batchManager, soundManager)
{
    private const float WobbleSeconds = 0.1f;

    private static readonly Vector3 _wobble = new(0, 0.1f, 0);

    protected override void AddModules(
        GameEntity entity, VOMaterialSupplierTemplate template, VOMaterialSupplier record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        var supplier = new MaterialSupplierDataProvider(entity, template, record);
        entity.AddModule(supplier);
        supplier.RenewRenderState();
        entity.AddModule(new PathBlockerModule(instanceManager.Current.PathNetwork));
        entity.AddModule(new GameEntityWobbleModule(_wobble, WobbleSeconds));
        if (instanceManager.IsOwn && ServiceLocator.Get<IPaymentManager>() is { } payments)
        {
            entity.AddModule(new EntityPlacementModule(ServiceLocator.Get<IInputManager>(), false, MessageBus, payments));
        }
        entity.AddModule(new MaterialSupplierPlacableModule(entity, instanceManager));
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        SetBlockingCells(entity);
    }
}

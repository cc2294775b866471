/*
 * Puts together the entity of a supplier: one MaterialSupplierDataProvider holds its state, and
 * the modules for tapping, energy, help, the panel and the assignment of workers are built around
 * it. The provider is made first and the harvest module next, as several of those added later take
 * one or the other.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Items;

public class MaterialSupplierFactory(
    IInstanceManager instanceManager, IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOMaterialSupplierTemplate, VOMaterialSupplier>(messageBus, "material", batchManager, soundManager)
{
    protected override void AddModules(
        GameEntity entity, VOMaterialSupplierTemplate template, VOMaterialSupplier record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        var products = ServiceLocator.Get<IProductManager>();
        var payments = ServiceLocator.Get<IPaymentManager>();
        var supplier = new MaterialSupplierDataProvider(entity, template, record, MessageBus, products);
        entity.AddModule(supplier);
        // The constructor of the provider leaves the look alone, so a supplier that is loaded
        // empty gets its state here; "empty_finished" is preferred where the renderer has it.
        if (record.quarries_left <= 0)
            entity.Renderer.State = entity.Renderer.HasState("empty_finished") ? "empty_finished" : "empty";

        // A tap goes to the first that handles it: the player's hands, then the panel of a worker.
        var harvest = new HarvestMaterialSupplierModule(supplier, products, ServiceLocator.Get<IEvoLevelProvider>());
        entity.AddModule(harvest);
        entity.AddModule(new UseEnergyModule(ServiceLocator.Get<IEnergyProvider>(), harvest, MessageBus, ServiceLocator.Get<ICoroutineStarter>()));
        entity.AddModule(new PlayerHelpModule(harvest, MessageBus));
        entity.AddModule(new MaterialSupplierIngameInfoModule(supplier, MessageBus, payments));

        // Falls back to lumbering if the renderer is no MeshRenderModule, has no state "working"
        // or names no activity for it.
        var activity = (entity.Renderer as MeshRenderModule)?.GetStateInfo("working")?.WorkerActivity ?? "lumbering_working";
        entity.AddModule(new WorkingPlaceAssignmentModule(supplier, supplier, instanceManager.Current.PathNetwork, activity, MessageBus, ServiceLocator.Get<IFoodManager>()));
        entity.AddModule(new PathBlockerModule(instanceManager.Current.PathNetwork));
        entity.AddModule(new GameEntityWobbleModule(EntityEffectValues.BUILDING_WOBBLE_MAGNITUDE, EntityEffectValues.BUILDING_WOBBLE_DURATION));
        // Placement by input is for the own park; elsewhere the entity goes without this module.
        if (instanceManager.IsOwn)
            entity.AddModule(new EntityPlacementModule(ServiceLocator.Get<IInputManager>(), false, MessageBus, payments));
        entity.AddModule(new MaterialSupplierPlacableModule(entity, instanceManager));
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        SetBlockingCells(entity);
    }
}

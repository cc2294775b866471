/*
 * Builds the entity of a construction site from a plan and a record, and swaps a freshly placed
 * object for such a site. ModifyData fills the gaps of a new record from the plan, and AddModules
 * attaches the site's data, placement, workers, paths and pins. ReplaceBySite takes cell and flip
 * over from the placed entity, lets the caller announce the site and then removes the placed one.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>Builds construction sites: their templates are the plans.</summary>
public class ConstructionFactory(
    IInstanceManager instanceManager, IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOConstructionPlan, VOConstruction>(messageBus, "construction", batchManager, soundManager)
{
    /// <summary>The player has placed what a site will become: the site takes its place.</summary>
    /// <param name="create">Tells the server of it.</param>
    public static ConstructionDataProvider ReplaceBySite(IFactoryManager factories, GameEntity placed, VOConstructionPlan plan, Action<ConstructionDataProvider> create)
    {
        // Created before the placed entity is touched, so a failure here leaves that one standing.
        var entity = factories.CreateNewConstructionFromPlan(plan) ?? throw new KeyNotFoundException("There is no construction site for " + plan.id);
        entity.CurrentState = GameEntityState.Placing;
        entity.Spatial.MoveTo(placed.Spatial.Cell);
        // Flip takes no target value, so it is called only when the two differ.
        if (entity.Spatial.Flipped != placed.Spatial.Flipped)
            entity.Spatial.Flip();
        var site = entity.GetModule<ConstructionDataProvider>()!;
        // Cell and flip are already set here, so the callback sees the site where it will stay.
        create(site);
        entity.CurrentState = GameEntityState.Default;
        placed.EntityManager.RemoveEntity(placed);
        // It is the site that has to give the bushes back when it is taken down.
        entity.GetModule<IPlacableModule>()!.PlacementCommit();
        return site;
    }

    protected override void ModifyData(VOConstructionPlan template, VOConstruction record)
    {
        if (string.IsNullOrEmpty(record.construction_plan_id))
            record.construction_plan_id = template.id;
        // A record that has materials keeps them with their delivered counts. A new one starts
        // from the plan: 3 units of a product give needed 3, count 0. A plan without materials
        // leaves an empty list, which IsDelivered treats as complete.
        if (record.Resources is not { Count: > 0 })
            record.Resources = [.. (template.Resources ?? []).Select(resource => new VOConstructionResource { product_id = resource.ProductId, needed = resource.Count })];
    }

    protected override void AddModules(GameEntity entity, VOConstructionPlan template, VOConstruction record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        var paths = instanceManager.Current.PathNetwork;
        var site = new ConstructionDataProvider(entity, template, record);
        // The fallback applies when the renderer is no mesh, has no "working" state, or that state
        // names no activity.
        var activity = (entity.Renderer as MeshRenderModule)?.GetStateInfo("working")?.WorkerActivity ?? "lumbering_working";
        entity.AddModule(new ConstructionPlacableModule(entity, instanceManager));
        entity.AddModule(site);
        entity.AddModule(new WorkingPlaceAssignmentModule(site, site, paths, activity, MessageBus, ServiceLocator.Get<IFoodManager>()));
        entity.AddModule(new WorkingPlacePathModule(paths, PathNetwork.PathGroups.AssignedDudes, definition.ValidCells));
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        SetBlockingCells(entity);
    }
}

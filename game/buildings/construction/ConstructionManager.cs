/*
 * Brings materials to construction sites and turns finished sites into what their plans build.
 * StartConstruction works out what is still outstanding and leaves payment and the delivery
 * commands to StartWithCosts; ConstructionFinished later swaps the site for the built entity.
 * CreateConstructionForFree makes that entity directly, which the placement mode uses for the
 * object the player moves. The plans themselves are the templates of ConstructionFactory.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

public class ConstructionManager(IMessageBus messageBus, IFactoryManager factoryManager, IProductManager productManager, ICoroutineStarter coroutineStarter)
    : InitializableService(messageBus), IConstructionManager
{
    private const float SecondsBetweenMaterials = 0.3f;

    public override int PriorityNum => 7;

    /// <summary>
    /// Without a construction factory this is empty and GetPlan returns null, so neither throws.
    /// </summary>
    public IEnumerable<IConstructionPlan> ConstructionPlans => Sites?.Templates.GetTemplates() ?? [];

    private ConstructionFactory? Sites => factoryManager.GetFactory<ConstructionFactory>();

    public VOConstructionPlan? GetPlan(string planId) => Sites?.GetTemplate(planId);

    public IEnumerable<ProductCount> GetMissingProducts(VOConstruction construction) => productManager.GetMissingProducts(Outstanding(construction));

    public void StartConstruction(ConstructionDataProvider construction, bool showResourceEffect)
    {
        // Computed once and shared by the price, the commands and the effects, so all three speak
        // of the same amounts.
        var needs = Outstanding(construction.Data);
        // MayStart is a delegate, so it reads the site when it is called: a site that was removed
        // or fully supplied in the meantime is refused.
        new StartWithCosts
        {
            Name = "construction",
            ObjectType = construction.WorkingPlaceType.TypeString,
            ObjectId = construction.Template.id,
            Needs = needs,
            MayStart = () => !construction.IsGone && !construction.Data.IsDelivered,
            Commands = () => [.. needs.Select(need => new AddMaterialCommand(_bus, construction, need.Product, need.Count))],
            OnStartedFromStock = showResourceEffect ? () => coroutineStarter.StartCoroutine(ShowAddResourceEffects(construction, needs)) : null,
        }.AskOnce();
    }

    public GameEntity? ConstructionFinished(ConstructionDataProvider constructionDataProvider)
    {
        var (site, ground) = (constructionDataProvider, constructionDataProvider.Owner);
        site.PlayEffect("3DFirework");
        var record = NewRecord(ground.Spatial.Cell);
        record.flipped = ground.Spatial.Flipped;
        // Tried before the site is changed. If the plan builds nothing, the workers, the
        // completion time and the site stay as they are, and the message below carries null.
        var built = factoryManager.CreateNewEntityFromPlan(site.Template, record);
        if (built != null)
        {
            site.PlayEffect(ConstructionDataProvider.DustEffect);
            // Workers are released while the site still exists, and their work times travel with
            // the create command.
            var workTimes = site.ReleaseWorkers();
            // Without a completion time IsReady turns false, so the site no longer counts as
            // waiting for a tap.
            site.Data.CompletionTime = null;
            // The cast throws if the built object creates itself with another kind of command,
            // since the site's id and the work times need this one.
            var create = (CreateEntityCommand)built.GetModule<ParkObjectDataProvider>()!.CreateEntityCommand();
            (create.ConstructionId, create.NewId, create.WorkTimes) = (site.Data.id, record.id, workTimes);
            // Runs only after the ids and work times are filled in, and before the site is
            // removed.
            create.Execute();
            ground.EntityManager.RemoveEntity(ground);
            built.CurrentState = GameEntityState.Default;
            built.GetModule<IPlacableModule>()?.PlacementCommit();
        }
        _bus.Publish(new FinishedConstructionMessage(this, built));
        return built;
    }

    public GameEntity CreateConstructionForFree(string templateId, Cell origin)
    {
        var plan = GetPlan(templateId) ?? throw new KeyNotFoundException("No plan found for " + templateId);
        var entity = factoryManager.CreateNewEntityFromPlan(plan, NewRecord(origin)) ?? throw new InvalidOperationException($"The plan {templateId} builds nothing.");
        entity.CurrentState = GameEntityState.Default;
        return entity;
    }

    /// <summary>
    /// Each call makes a new id. The flip is left to the caller, as ConstructionFinished does after
    /// this.
    /// </summary>
    internal static VOParkObject NewRecord(Cell cell) => new() { id = MongoId.CreateNew(), cell_x = cell.X, cell_y = cell.Y, Rotation = 0, Scale = 1 };

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf()
    {
    }

    /// <summary>
    /// An entry with needed 5 and count 2 yields 3; one with needed 4 and count 4 is left out.
    /// </summary>
    private static List<ProductCount> Outstanding(VOConstruction site) =>
        ProductUtils.Counts(site.Resources.Where(entry => entry.count < entry.needed).Select(entry => (entry.product_id, entry.needed - entry.count)));

    private IEnumerator ShowAddResourceEffects(ConstructionDataProvider site, List<ProductCount> materials)
    {
        // TakeWhile is evaluated lazily, so IsGone is read again after each pause and the
        // remaining effects stop once the site is gone.
        foreach (var material in materials.TakeWhile(_ => !site.IsGone))
        {
            // Worked out anew for each material, because the site's position on screen can change
            // during the pauses.
            var target = new Vector3(WorldGUIUtils.World2UIPosition(site.Owner.Spatial.OccupiedCells.MiddleAt(0), WorldGUIUtils.PinCanvas), 0);
            var sprite = ProductUtils.GetProductImageSprite(material.Product);
            _bus.Publish(new ShowAddResourceEffectMessage(this, sprite, target));
            // Without a drop position for the product, only the first message is sent.
            if (WarehouseWidget.GET_DROP_POSITION(material.Product) is { } basket)
                _bus.Publish(new EffectMessage(this, new MoveSpriteVisualEffect(sprite, basket, target, "DroppedResourceEffect")));
            yield return Wait.Seconds(SecondsBetweenMaterials);
        }
    }
}

/*
 * Holds the recipes that come with the product data and answers questions about them.
 * InitializeSelf takes them over and links their entries to the product manager; until then the
 * list is empty and lookups find nothing. Starting, accelerating and cancelling go through a
 * question to the player or a shared helper, which is handed the command or request to run. The
 * constructor also teaches the task factory to build "produce" tasks, which count a product's
 * statistic.
 */
using Tuppets.Challenges;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public class ProductionManager : InitializableService, IProductionManager
{
    /// <summary>
    /// Appended to a product id to form its statistic's key, so "bread" gives "bread_produced".
    /// Collecting a batch increments the same key.
    /// </summary>
    public const string STAT_PRODUCED = "_produced";

    private readonly IProductManager _productManager;
    private List<VOProductConversion> _conversions = [];

    public ProductionManager(IMessageBus bus, IProductManager productManager, ITaskFactory taskFactory, IStatistics statistics) : base(bus)
    {
        _productManager = productManager;
        taskFactory.AddTaskCreationHandler("produce", (taskParams, startCount, active) =>
        {
            var stat = taskParams["product_id"] + STAT_PRODUCED;
            var task = new CountingTask(TaskUtils.GetNumber(taskParams), startCount, active, new StatisticTaskProgress(statistics, stat, true))
            {
                IconProvider = new ProductTaskIconProvider(taskParams["product_id"]),
                Action = CreateTaskAction,
            };
            // The trigger watches the same key that the progress reads; with different keys the
            // task would miss its own changes.
            task.AddTrigger(new StatisticChangedTrigger(bus, stat));
            return task;
        });
    }

    public override int PriorityNum => 3;

    /// <summary>
    /// InitializeSelf reads the product response and links to templates, so the product manager has
    /// to be ready first.
    /// </summary>
    protected override IEnumerable<IInitializable> Dependencies => [_productManager];

    public static VOPrice CalcPrice(IEnumerable<ProductCount> missingProducts) => new(BuyMissingProductsCommand.GetValue(missingProducts), Currency.Premium);

    /// <summary>The share of the full price that is still to be worked.</summary>
    public static VOPrice GetAcceleratePrice(IProductionSlot slot, IProductConversion recipe) => new(
        Prices.Production(recipe.CompletionPrice, recipe.Duration, slot.Quantity, slot.WorkBonus, slot.CompletionTime?.GetRemainingSeconds()), Currency.Premium);

    /// <summary>
    /// The filter runs when the result is enumerated, so a kept result follows a festival's start
    /// and end.
    /// </summary>
    public virtual IEnumerable<IProductConversion> GetProductConversionsForBuilding(string buildingTemplateId) => _conversions.Where(recipe =>
        recipe.BuildingId == buildingTemplateId
        && (recipe.TimeChallengeId == null || ServiceLocator.Get<ITimeChallengeManager>().IsChallengeActive(recipe.TimeChallengeId)));

    public virtual IProductConversion? GetConversion(string productConversionId) => _conversions.Find(recipe => recipe.Id == productConversionId);

    public virtual IProductConversion? GetConversion(IProductTemplate template) =>
        _conversions.Find(recipe => recipe.ProductResults.Any(result => template.Id == result.ProductId));

    /// <summary>
    /// The sources are amounts for one unit, so they are multiplied first: 3 of a material for a
    /// quantity of 4 are checked as 12.
    /// </summary>
    public virtual IEnumerable<ProductCount> GetMissingProducts(IProductConversion conversion, int quantity) =>
        _productManager.GetMissingProducts(conversion.ProductSources.Times(quantity));

    public virtual void StartProduction(IProductionSlot slot, GameEntity building)
    {
        // Recipe and quantity are captured here, before the player is asked.
        if (slot is not { ProductConversion: { } recipe, Quantity: var quantity })
            return;
        // MayStart compares the slot with the captured values again. Otherwise a slot replanned in
        // the meantime would start with costs that were worked out for another batch.
        new StartWithCosts
        {
            Name = "production",
            ObjectType = WorkingPlaceType.PRODUCTION_SLOT.TypeString,
            ObjectId = recipe.Id,
            Needs = recipe.ProductSources.Times(quantity),
            MayStart = () => slot.AwaitsStart() && slot.ProductConversion == recipe && slot.Quantity == quantity,
            Commands = () => [new StartProductionCommand(slot, building)],
        }.AskOnce();
    }

    public virtual void AccelerateProduction(IProductionSlot slot)
    {
        // The price is worked out once, from the seconds left when the request is made. The
        // message carries null because the goods are not collected by this step.
        if (slot.HasWorkLeft() && slot.ProductConversion is { } recipe)
            new FinishProductionRequest(GetAcceleratePrice(slot, recipe), slot)
                .Confirm("popup_accelerate_production_content", () => _bus.Publish(new ProductionFinishedMessage(this, null)));
    }

    public virtual void CancelProduction(IProductionSlot slot, GameEntity building, bool showConfirmation) =>
        slot.Cancel(showConfirmation, () => new CancelProductionCommand(slot, building));

    protected override void InitializeSelf()
    {
        var response = _productManager.GetProductsResponse();
        _conversions = response?.ProductConversions ?? [];
        foreach (var recipe in _conversions)
        {
            // Sources and Results return copied lists, but these hold the recipe's own entry
            // objects, so the links reach the recipe.
            recipe.Sources.Link(_productManager);
            recipe.Results.Link(_productManager);
        }

        IsInitializedSelf = true;
        // Only the response lets go of the list; _conversions still holds it.
        response?.ProductConversions = null;
    }

    protected override void DeInitializeSelf()
    {
    }

    private void CreateTaskAction(ITask task)
    {
        // A task whose product has no template does nothing.
        if (_productManager.GetTemplate(task.TaskParams["product_id"]) is { } product)
            new ProductTaskAction(product, _bus).Do();
    }
}

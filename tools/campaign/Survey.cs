/*
 * Takes stock of the village in the constructor: goods, people and park objects are read once and
 * sorted into arrays and look-ups, whose membership then stays as it was. Food, energy, unlocks
 * and finished research are asked of the game at each call, so they can be ahead of the rest.
 * Questions about single objects, such as IsIdle and PenFor, read the present state of those
 * objects. After the village has changed, a new Survey is needed to see what came or went.
 */
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Villagers;

namespace Tuppets.Tools;

/// <summary>One look over the village, as the running game shows it.</summary>
internal sealed class Survey
{
    private readonly PlayedGame _game;
    /// <summary>
    /// Everything in the park that isn't hidden; All picks from it by type.
    /// </summary>
    private readonly ParkObjectDataProvider[] _things;

    public Survey(PlayedGame game, Lore lore)
    {
        _game = game;
        var (basket, land) = (game.Get<IProductManager>().GetWarehouse()!, game.Get<IExtensionManager>());
        // Empty heaps are left out, so a key here means at least one piece. Two heaps of the same
        // product would make ToDictionary throw.
        Goods = basket.Products.Where(heap => heap.Count > 0).ToDictionary(heap => heap.ProductId);
        (Space, Used) = (basket.MaxSpace, Goods.Values.Where(heap => !lore.Is(heap.ProductId, ProductCategory.IgnoreWarehouseSpace)).Sum(heap => heap.Count));
        // Has to be known before Suppliers and Gates, which compare against it.
        Level = game.Get<IUserManager>().User.EvoLevel;
        People = game.Villagers;
        // Has to be filled before the first call of All below.
        _things = [.. game.Entities.Select(entity => entity.GetModule<ParkObjectDataProvider>()).OfType<ParkObjectDataProvider>().Where(thing => !thing.IsHidden)];
        // Tells whether the land under the thing's own cell is unlocked. Suppliers and animals are
        // sifted by it; buildings, sites and fields are not.
        bool IsInReach(ParkObjectDataProvider thing) => land.IsPositionUnlocked(thing.Owner.Spatial.Cell.X, thing.Owner.Spatial.Cell.Y);
        // Comes before Gates, which is drawn from it.
        Buildings = [.. All<BuildingDataProvider>().OrderByDescending(building => building.UpgradeStage)];
        // Keeps only suppliers that the player's level allows and that stand on unlocked land. A
        // kind without any gives an empty group.
        Suppliers = All<MaterialSupplierDataProvider>().Where(supplier => supplier.Template.Evolevel <= Level && IsInReach(supplier)).ToLookup(supplier => supplier.Template);
        Animals = [.. All<AnimalDataProvider>().Where(IsInReach)];
        Sites = [.. All<ConstructionDataProvider>()];
        Fields = [.. All<FieldDataProvider>()];
        // Leaves out buildings without the module, gates above the player's level and those whose
        // land the player has already. Each gate must have its extension, or this throws.
        Gates = [.. Buildings.Select(building => building.Owner.GetModule<ExtensionBuildingDataProvider>()).OfType<ExtensionBuildingDataProvider>()
            .Where(gate => gate.Extension!.EvoLevel <= Level && !land.HasUserExtension(gate.Extension.id))];
        // Quests made up of further tasks are passed over, and only those with an evaluator of
        // their own are kept.
        Quests = [.. game.Get<IStoryTaskManager>().GetEpochs().Where(epoch => epoch.IsUnderWay).SelectMany(epoch => epoch.WithParts())
            .Where(quest => quest is { IsUnderWay: true, IsShown: true, Tasks: null or [], TaskEvaluator: not null })];
    }

    public int Level { get; }

    public Dictionary<string, IUserProduct> Goods { get; }

    public int Space { get; }

    public int Used { get; }

    public float Food => _game.Get<IFoodManager>().CurrentFood;

    public float MaxFood => _game.Get<IFoodManager>().MaxFood;

    public IEnergyInfo Energy => _game.Get<IEnergyProvider>().EnergyInfo;

    public EmployeeDataProvider[] People { get; }

    /// <summary>Those of higher stages first.</summary>
    public BuildingDataProvider[] Buildings { get; }

    /// <summary>By their kinds.</summary>
    public ILookup<VOMaterialSupplierTemplate, MaterialSupplierDataProvider> Suppliers { get; }

    public AnimalDataProvider[] Animals { get; }

    public ConstructionDataProvider[] Sites { get; }

    public FieldDataProvider[] Fields { get; }

    /// <summary>The towers and shrines whose land can be had at this level.</summary>
    public ExtensionBuildingDataProvider[] Gates { get; }

    /// <summary>Those that the player is asked to do now.</summary>
    public VOUserStoryTask[] Quests { get; }

    /// <summary>
    /// Keeps the order of Buildings, so homes of higher stages come first.
    /// </summary>
    public IEnumerable<LivingPlaceModule> Homes => Buildings.Select(building => building.Owner.GetModule<LivingPlaceModule>()).OfType<LivingPlaceModule>();

    /// <summary>
    /// Each enclosure is expected to have a container; none is sifted out here.
    /// </summary>
    public IEnumerable<EnclosureContainerModule> Pens => All<EnclosureDataProvider>().Select(pen => pen.Owner.GetModule<EnclosureContainerModule>()!);

    public static bool IsHomeless(EmployeeDataProvider villager) => villager.Owner.GetModule<EmployeeLivingPlaceModule>()!.HasNeed();

    /// <summary>Nothing is made, thought, prayed or improved there.</summary>
    public static bool IsIdle(BuildingDataProvider building) =>
        building is { IsUpgrading: false, HasResearch: false, IsPraying: false } && building.Data.production_slots?.Exists(slot => slot.ProductConversion != null) != true
        && !building.Owner.GetModules<WorkingPlaceAssignmentModule>().Any(job => job.HasWalkingEmployees);

    public IEnumerable<T> All<T>() => _things.OfType<T>();

    /// <summary>
    /// The first one found is of the highest stage, as the order of Buildings is kept.
    /// </summary>
    public IEnumerable<BuildingDataProvider> Own(string id) => Buildings.Where(building => building.Template.id == id);

    /// <summary>
    /// A product that isn't in the basket counts as 0 and doesn't throw.
    /// </summary>
    public int Stock(string product) => Goods.GetValueOrDefault(product)?.Count ?? 0;

    /// <summary>
    /// An empty list of needs counts as met.
    /// </summary>
    public bool Has(IEnumerable<ProductCount> needs) => needs.All(need => Stock(need.Product.Id) >= need.Count);

    public static bool IsOpen(VOConstructionPlan plan) => BuiltObjects.IsInReach(plan) && plan.IsUnlocked();

    public bool IsUnlocked(string id) => _game.Get<IUnlockManager>().IsObjectUnlocked(id);

    public bool Knows(string research) => _game.Get<Workshops.IResearchManager>().IsResearchFinished(research);

    /// <summary>Where its kind lives already, else the smallest that is empty.</summary>
    public EnclosureContainerModule? PenFor(AnimalDataProvider animal) =>
        Pens.Where(pen => pen.CanHost(animal.Owner)).OrderBy(pen => pen.UsedSpace == 0).ThenBy(pen => pen.Owner.GetModule<EnclosureDataProvider>()!.Template.Space).FirstOrDefault();
}

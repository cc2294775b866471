using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Items;

/// <summary>Where a product comes from: a workshop, a supplier, a prayer or an animal.</summary>
public static class ProductOrigin
{
    private static IFactoryManager Factories => ServiceLocator.Get<IFactoryManager>();

    public static bool IsKnown(IProductTemplate product) => Recipe(product) != null || IsPrayedFor(product) || Suppliers(product).Any() || Animals(product).Any();

    /// <summary>How raw goods are got, in a sentence; none for what is made.</summary>
    public static string? Describe(IProductTemplate product) =>
        Recipe(product) == null && (IsKnown(product) || IsGrown(product)) ? Loca.Get("product_" + product.Id + "_source") : null;

    public static IProductConversion? Recipe(IProductTemplate product) => ServiceLocator.Get<IProductionManager>().GetConversion(product);

    public static IEnumerable<VOMaterialSupplierTemplate> Suppliers(IProductTemplate product) =>
        (Factories.GetFactory<MaterialSupplierFactory>()?.Templates.GetTemplates() ?? []).Where(kind => kind.Products.Exists(loot => product.Id == loot.product_id));

    public static IEnumerable<VOAnimalTemplate> Animals(IProductTemplate product) =>
        (Factories.GetFactory<AnimalFactory>()?.Templates.GetTemplates() ?? []).Where(kind => IsHuntedFor(kind, product) || IsKeptFor(kind, product));

    /// <summary>The first of that kind that the player can harvest now.</summary>
    public static GameEntity? FindSupplier(Instance park, VOMaterialSupplierTemplate kind) => SuppliersInReach(park, kind).FirstOrDefault(supplier => supplier.QuarriesLeft > 0)?.Owner;

    /// <summary>What gives the product without a workshop; a way that leads nowhere now is passed over.</summary>
    /// <param name="animalId">The kind that is meant, if one is.</param>
    public static GameEntity? FindSource(Instance park, IProductTemplate product, string? animalId) =>
        Suppliers(product).Select(kind => FindSupplier(park, kind)).FirstOrDefault(found => found != null)
        ?? (IsPrayedFor(product) ? ResearchManager.ResearchBuilding?.Owner : null)
        ?? FindAnimal(park, product, animalId)
        // Even a bare bush says that it grows back.
        ?? Suppliers(product).SelectMany(kind => SuppliersInReach(park, kind)).FirstOrDefault()?.Owner;

    /// <summary>Opens the recipe in its workshop. Where there is none, its site or its plan is the way to it.</summary>
    public static void LeadToWorkshop(object sender, IMessageBus bus, IProductConversion recipe)
    {
        var workshops = ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
            .Select(entity => entity.GetModule<BuildingDataProvider>()).OfType<BuildingDataProvider>().Where(building => building.Template.id == recipe.BuildingId);
        if (workshops.MaxBy(workshop => Math.Min(workshop.UpgradeStage, recipe.UpgradeStage)) is not { } workshop)
        {
            new BuildTaskAction(bus, recipe.BuildingId).Do();
            return;
        }
        bus.Publish(new FocusMessage(workshop.Owner.Spatial.CenterCell, sender, true));
        new ProductionWindowAction(workshop, ProductionWindowState.Selection, recipe).Open(sender, false);
    }

    private static bool IsGrown(IProductTemplate product) =>
        ServiceLocator.Get<IProductManager>().GetTemplates().Any(seed => seed.GetExtensionData<ISeedInfo>()?.HarvestResults[0].ProductId == product.Id);

    private static bool IsPrayedFor(IProductTemplate product) => product.Id == ProductManager.PRODUCT_PREMIUM_SHARD;

    private static IEnumerable<MaterialSupplierDataProvider> SuppliersInReach(Instance park, VOMaterialSupplierTemplate kind) =>
        park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.MATERIAL_SUPPLIER).Select(entity => entity.GetModule<MaterialSupplierDataProvider>()).OfType<MaterialSupplierDataProvider>()
            .Where(supplier => !supplier.IsHidden && supplier.Template.id == kind.id
                && supplier.Owner.Spatial.OccupiedCells.Any(cell => ServiceLocator.Get<IExtensionManager>().IsPositionUnlocked(cell.X, cell.Y)));

    private static bool IsHuntedFor(VOAnimalTemplate kind, IProductTemplate product) => kind.LootInfo?.Loot.Exists(loot => product.Id == loot.product_id) == true;

    private static bool IsKeptFor(VOAnimalTemplate kind, IProductTemplate product) => kind.CollectInfo?.Results.Exists(result => product.Id == result.ProductId) == true;

    private static GameEntity? FindAnimal(Instance park, IProductTemplate product, string? animalId)
    {
        var kinds = Animals(product).ToList();
        return park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.ANIMALS).Select(entity => entity.GetModule<AnimalDataProvider>()).OfType<AnimalDataProvider>()
            .Where(animal => (animal.Alive || animal.Data.Loot != null) && (animal.Data.InEnclosure ? IsKeptFor(animal.Template, product) : kinds.Contains(animal.Template)))
            // First the catch is fetched and collected.
            .OrderByDescending(animal => animal.Template.id == animalId).ThenByDescending(animal => !animal.Alive && !(animal.Data.CompletionTime?.GetRemainingSeconds() > 0)).ThenByDescending(animal => animal.Alive)
            // Who has one in a pen needn't hunt, and who can hunt needn't tame.
            .ThenByDescending(animal => animal.Data.InEnclosure).ThenByDescending(animal => IsHuntedFor(animal.Template, product))
            .ThenBy(animal => kinds.IndexOf(animal.Template))
            // The one that has strayed least from home.
            .ThenBy(animal => animal.Owner.Spatial.Cell.Distance(animal.Data.cell_x, animal.Data.cell_y, 0)).FirstOrDefault()?.Owner;
    }
}

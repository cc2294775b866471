using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Items;

/// <summary>Where a product comes from: a workshop, a supplier or an animal.</summary>
public static class ProductOrigin
{
    private static IFactoryManager Factories => ServiceLocator.Get<IFactoryManager>();

    public static bool IsKnown(IProductTemplate product) => Recipe(product) != null || Suppliers(product).Any() || Animals(product).Any();

    public static IProductConversion? Recipe(IProductTemplate product) => ServiceLocator.Get<IProductionManager>().GetConversion(product);

    public static IEnumerable<VOMaterialSupplierTemplate> Suppliers(IProductTemplate product) =>
        (Factories.GetFactory<MaterialSupplierFactory>()?.Templates.GetTemplates() ?? []).Where(kind => kind.Products.Exists(loot => product.Id == loot.product_id));

    public static IEnumerable<VOAnimalTemplate> Animals(IProductTemplate product) =>
        (Factories.GetFactory<AnimalFactory>()?.Templates.GetTemplates() ?? []).Where(kind =>
            kind.LootInfo?.Loot.Exists(loot => product.Id == loot.product_id) == true || kind.CollectInfo?.Results.Exists(result => product.Id == result.ProductId) == true);

    /// <summary>The first of that kind that the player can harvest now.</summary>
    public static GameEntity? FindSupplier(Instance park, VOMaterialSupplierTemplate kind) => park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.MATERIAL_SUPPLIER).FirstOrDefault(entity =>
        entity.GetModule<IMaterialSupplierDataProvider>() is { QuarriesLeft: > 0, IsHidden: false } supplier && supplier.Template.id == kind.id
        && entity.Spatial.OccupiedCells.Any(cell => ServiceLocator.Get<IExtensionManager>().IsPositionUnlocked(cell.X, cell.Y)));

    /// <summary>The one that has strayed least from home, where there are more of its kind.</summary>
    public static GameEntity? FindAnimal(Instance park, VOAnimalTemplate kind) => park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.ANIMALS)
        .Select(entity => entity.GetModule<AnimalDataProvider>()).Where(animal => animal is { Data.Alive: true } && animal.Template.id == kind.id)
        .MinBy(animal => animal!.Owner.Spatial.Cell.Distance(animal.Data.cell_x, animal.Data.cell_y, 0))?.Owner;

    /// <summary>Opens the recipe in its workshop, or the workshop's plan where there is none.</summary>
    public static void LeadToWorkshop(object sender, IMessageBus bus, IProductConversion recipe)
    {
        var workshop = ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
            .Select(entity => entity.GetModule<BuildingDataProvider>()).FirstOrDefault(building => building?.Template.id == recipe.BuildingId);
        if (workshop == null)
        {
            Show(typeof(ConstructionWindow), new ConstructionWindowAction(Factories.GetPlanIdForTemplateId(recipe.BuildingId), ConstructionCategory.Building));
            return;
        }
        bus.Publish(new FocusMessage(workshop.Owner.Spatial.CenterCell, sender, true));
        new ProductionWindowAction(workshop, ProductionWindowState.Selection, recipe).Open(sender, false);

        void Show(Type? type, BaseWindowAction? action)
        {
            if (type != null)
                bus.Publish(new Navigate(sender, type, NavigateAction.Show, WindowMode.RessourcesUsable, action, false));
        }
    }
}

/*
 * Raises a supplier's drop bonus while a villager works there, for the category that the subclass
 * hands in. Activate and Deactivate both go through Add, with the AppliedBonus that was fixed at
 * activation, once plus and once minus.
 */
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>A bush, tree or rock yields more, if it has anything of one category to give.</summary>
public abstract class HarvestSkill(ProductCategory category) : BaseSkill<MaterialSupplierDataProvider>
{
    protected override void Activate(MaterialSupplierDataProvider workingPlace, IEmployee employee) => Add(workingPlace, AppliedBonus);

    protected override void Deactivate(MaterialSupplierDataProvider workingPlace, IEmployee employee) => Add(workingPlace, -AppliedBonus);

    private void Add(MaterialSupplierDataProvider supplier, float bonus)
    {
        // One matching product is enough for the bonus; loot without a product template doesn't
        // match.
        if (supplier.Template.Products.Exists(loot => loot.ProductTemplate?.Categories.Contains(category) == true))
            supplier.WorkingPlaceData.DropBonus += bonus;
    }
}

public class HarvestFoodSkill() : HarvestSkill(ProductCategory.Food);

public class HarvestMaterialSkill() : HarvestSkill(ProductCategory.Material);

using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>Leads the player to where a product comes from.</summary>
/// <param name="animalId">The kind of animal that is meant, where several give it.</param>
public class ProductTaskAction(IProductTemplate product, IMessageBus bus, string? animalId = null) : ITaskAction
{
    protected readonly IProductTemplate _product = product;
    protected readonly IMessageBus _bus = bus;

    public virtual void Do()
    {
        var park = ServiceLocator.Get<IInstanceManager>().Current;
        if (ProductOrigin.Recipe(_product) is { } recipe)
        {
            ProductOrigin.LeadToWorkshop(this, _bus, recipe);
        }
        else if (ProductOrigin.FindSource(park, _product, animalId) is { } source)
        {
            ViewLead.PointOut(source, this, _bus);
        }
        // All animals of its kind are gone for today.
        else if (ProductOrigin.Describe(_product) is { } text)
        {
            _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, text, _product.Translation, _product.Skin));
        }
    }
}

/// <summary>Opens the basket when the thing is in it.</summary>
public class EquipProductTaskAction(IProductTemplate product, IMessageBus bus, IWarehouseData warehouse) : ProductTaskAction(product, bus)
{
    public override void Do()
    {
        if (warehouse.Products.Any(entry => entry.ProductTemplate == _product && entry.Count > 0))
            _bus.Publish(new WarehouseOpenMessage(this, _product.Categories.FirstOrDefault()));
        else
            base.Do();
    }
}

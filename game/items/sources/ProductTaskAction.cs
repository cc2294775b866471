using System.Numerics;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>Leads the player to where a product comes from. Only the first way counts, also where it leads nowhere now.</summary>
public class ProductTaskAction(IProductTemplate product, IMessageBus bus) : ITaskAction
{
    private const float ArrowSeconds = 3;

    protected readonly IProductTemplate _product = product;
    protected readonly IMessageBus _bus = bus;

    private static readonly Vector3 _arrowOffset = new(0, 160, 0);

    public virtual void Do()
    {
        var park = ServiceLocator.Get<IInstanceManager>().Current;
        if (ProductOrigin.Recipe(_product) is { } recipe)
            ProductOrigin.LeadToWorkshop(this, _bus, recipe);
        else if (ProductOrigin.Suppliers(_product).FirstOrDefault() is { } supplier)
            PointAt(ProductOrigin.FindSupplier(park, supplier), false);
        else if (ProductOrigin.Animals(_product).FirstOrDefault() is { } animal)
            PointAt(ProductOrigin.FindAnimal(park, animal), true);
    }

    private void PointAt(GameEntity? entity, bool moves)
    {
        if (entity == null)
            return;
        _bus.Publish(new FocusMessage(entity.Spatial.CenterCell, this, true));
        _bus.Publish(new ShowEntityHighlightArrowsMessage(this, [entity], [], [], _arrowOffset, moves, ArrowSeconds));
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

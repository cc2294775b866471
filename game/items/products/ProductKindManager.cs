using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>A service for the products of one category. It waits for nothing from the server.</summary>
public abstract class ProductKindManager(IMessageBus bus, ProductCategory category) : InitializableService(bus)
{
    public virtual bool ValidateCategories(IEnumerable<ProductCategory>? categories) => categories?.Contains(category) == true;

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf()
    {
    }
}

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Animals;

public interface IAgricultureManager;

/// <summary>Reads what the catalogue of products tells of seeds.</summary>
public class AgricultureManager(IMessageBus bus, IProductManager productManager) : InitializableService(bus), IAgricultureManager, IProductTemplateExtender
{
    public override int PriorityNum => 2;

    public override InitPriority Priority => InitPriority.PreInit;

    public virtual IProductTemplateExtension? GetExtensionData(IProductTemplate template, JToken data)
    {
        if (!template.Categories.Contains(ProductCategory.Seed))
        {
            return null;
        }
        var info = data["seed_info"] as JObject ?? throw new InvalidOperationException("seed_info missing on product " + template.Id);
        var seed = ServiceLocator.Get<IJsonConverter>().DeserializeObject<VOSeedInfoTemplate>(info.ToString(Formatting.None))!;
        seed.Id = template.Id;
        return seed;
    }

    public virtual IUserProductExtension? GetExtensionData(IUserProduct product, JToken data) => null;

    public virtual void ProductAmountChanged(VOUserProduct product, int oldCount, int newCount)
    {
    }

    protected override void InitializeSelf()
    {
        productManager.RegisterProductInfoHandler(this);
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf()
    {
    }
}

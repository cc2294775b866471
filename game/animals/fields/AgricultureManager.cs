using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Animals;

public interface IAgricultureManager;

/// <summary>Reads what the catalogue of products tells of seeds.</summary>
public class AgricultureManager(IMessageBus bus, IProductManager productManager) : ProductExtender(bus, productManager, ProductCategory.Seed), IAgricultureManager
{
    public override int PriorityNum => 2;

    public override InitPriority Priority => InitPriority.PreInit;

    protected override IProductTemplateExtension ReadTemplate(IProductTemplate template, JToken data)
    {
        var info = data["seed_info"] as JObject ?? throw new InvalidOperationException("seed_info missing on product " + template.Id);
        var seed = ServiceLocator.Get<IJsonConverter>().DeserializeObject<VOSeedInfoTemplate>(info.ToString(Formatting.None))!;
        seed.Id = template.Id;
        return seed;
    }
}

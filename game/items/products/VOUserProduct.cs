using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.Items;

[JsonConverter(typeof(UserProductConverter))]
public class VOUserProduct : AbstractExtensionDataProvider<IUserProductExtension>, IUserProduct
{
    public string ProductId { get; set; } = "";

    public int Count { get; set; }

    /// <summary>Set once the catalogue is there.</summary>
    public IProductTemplate ProductTemplate { get; set; } = null!;

    /// <summary>Everything else that the server tells, for the features that know what it means.</summary>
    public JObject ExtensionInfoToken { get; } = [];

    public override void AddExtensionData(IUserProductExtension? data)
    {
        if (data != null)
            data.UserProduct = this;
        base.AddExtensionData(data);
    }
}

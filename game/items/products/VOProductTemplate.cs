/*
 * Holds the catalogue's data on one product, which ProductTemplateConverter reads, together with
 * its texts and the extension data that features attach to it.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Shop;

namespace Tuppets.Items;

[JsonConverter(typeof(ProductTemplateConverter))]
public class VOProductTemplate : AbstractExtensionDataProvider<IProductTemplateExtension>, IProductTemplate, IAccelerateable
{
    public MongoId Id { get; set; } = "";

    public List<ProductCategory> Categories { get; set; } = [];

    /// <summary>The icon, below that of all icons.</summary>
    public string Skin { get; set; } = "";

    public int EvoLevel { get; set; }

    public float Price { get; set; }

    public int SacrificeValue { get; set; }

    public float CompletionPrice => Price;

    /// <summary>Everything else that the server tells, for the features that know what it means.</summary>
    public JObject ExtensionInfoToken { get; } = [];

    /// <summary>
    /// Looked up on first use and then kept, so Id has to be set before that.
    /// </summary>
    public string Translation => field ??= Loca.Get("product_" + Id + "_product_name");

    public string DescriptionTranslation => field ??= Loca.Get("product_" + Id + "_info_text");

    public override void AddExtensionData(IProductTemplateExtension? data)
    {
        // The back reference is set before the base method takes the data over, so it is in place
        // for whatever that does. A null is passed on untouched.
        if (data != null)
            data.ProductTemplate = this;
        base.AddExtensionData(data);
    }
}

/*
 * Reads conversion recipes from product data and leads the player from a product to its
 * conversion. The constructor registers the manager as an extender, and GetExtensionData turns
 * "convertible_info" into a ConvertibleProductExtension. ConvertProduct looks that recipe up and
 * publishes a popup that either names what is lacking or asks for consent. On OK, OnConfirmed runs
 * a ConvertProductCommand for the product in the popup's data.
 */
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Items;

public interface IProductConverterManager
{
    /// <summary>Offers to turn the stock into what it makes, or tells how many it takes.</summary>
    void ConvertProduct(IUserProduct product);
}

public class ConvertProductNotificationData : StandardNotificationData
{
    public IUserProduct ProductToConvert { get; set; } = null!;
}

public class ProductConverterManager : IProductConverterManager, IProductTemplateExtender
{
    private readonly IMessageBus _messageBus;

    public ProductConverterManager(IProductManager productManager, IMessageBus messageBus)
    {
        _messageBus = messageBus;
        // Without this the templates would get no recipe from here, and ConvertProduct would
        // return at its first check.
        productManager.RegisterProductInfoHandler(this);
    }

    public virtual void ConvertProduct(IUserProduct product)
    {
        // A product without a recipe, or with a result that the catalogue doesn't know, opens no
        // popup at all.
        if (product.ProductTemplate.GetExtensionData<ConvertibleProductExtension>() is not { } recipe || recipe.GetResult() is not { } result)
            return;
        var source = product.ProductTemplate.Translation;
        if (product.Count < recipe.RequiredAmount)
        {
            var lack = Loca.Get("convert_product_failed_popup_content",
                ["source", source, "result", result.Translation, "input", $"{recipe.RequiredAmount}", "output", $"{recipe.ResultAmount}", "current", $"{product.Count}"]);
            _messageBus.Publish<ShowPopupMessage>(new ShowTextMessage(this, lack, Loca.Get("convert_product_failed_popup_title"), NotificationIcons.ERROR));
            return;
        }
        // Only whole batches count: if 10 make 3, a stock of 27 gives an input of 20 and an output
        // of 6, and 7 stay. These numbers serve the text alone; the command calculates again from
        // the stock at the time of consent.
        var (input, output) = recipe.Convert(product.Count);
        var data = new ConvertProductNotificationData
        {
            Title = Loca.Get("convert_product_popup_title", ["product", source]),
            Content = Loca.Get("convert_product_popup_content", ["source", source, "result", result.Translation, "input", $"{input}", "output", $"{output}"]),
            Icon = "kristall_verbindung",
            ProductToConvert = product,
        };
        _messageBus.Publish(new ShowPopupMessage(this, typeof(StandardNotification), [new NotificationButton(Loca.Get("alert_button_ok"), OnConfirmed)], data));
    }

    /// <summary>
    /// Without a "convertible_info" object the product simply has no recipe. Once there is one it
    /// must be complete: a missing result throws the FormatException, and a missing amount fails in
    /// the cast.
    /// </summary>
    public virtual IProductTemplateExtension? GetExtensionData(IProductTemplate template, JToken data) => data["convertible_info"] is JObject info
        ? new ConvertibleProductExtension
        {
            ProductTemplate = template,
            RequiredAmount = (int)info["required_amount"]!,
            Result = (string?)info["result"] ?? throw new FormatException($"The product {template.Id} is converted into nothing."),
            ResultAmount = (int)info["result_amount"]!,
        }
        : null;

    public virtual IUserProductExtension? GetExtensionData(IUserProduct product, JToken data) => null;

    public virtual void ProductAmountChanged(VOUserProduct product, int oldCount, int newCount)
    {
    }

    /// <summary>
    /// The cast holds because ConvertProduct opens the popup with ConvertProductNotificationData;
    /// another kind of data would throw here.
    /// </summary>
    private static void OnConfirmed(INotification notification) =>
        new ConvertProductCommand(((ConvertProductNotificationData)notification.GetData()!).ProductToConvert).Execute();
}

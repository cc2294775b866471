/*
 * Takes a product from the drop on the bowl to the command that sacrifices it. OnSacrificeProduct
 * turns away what has no value or doesn't fit, and otherwise AskHowMany opens a popup. One
 * ProductUserCount goes both into the popup's data and to Give, which reads the chosen amount from
 * it only when OK is pressed.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Faith;

// What is dragged from the basket to the bowl.
public partial class SacrificeWindow
{
    private const string BowlIcon = "icon_fillbar";

    private static string GiftTitle => Loca.Get("sacrifice_product_amount_select_title");

    public void OnSacrificeProduct(IUserProduct product)
    {
        var (template, altar) = (product.ProductTemplate, Building.Data);
        // A value below 1 is sorted out first, which also keeps Give from dividing by zero. One
        // whole piece must fit: with 95 of 100 in the bowl, a piece worth 6 would make 101 and is
        // refused.
        if (template.SacrificeValue < 1)
            ShowPopup(Loca.Get("sacrifice_product_amount_select_unworthy"), GiftTitle, "icon_trash");
        else if (product.Count > 0 && altar.sacrifice_current + template.SacrificeValue <= altar.sacrifice_space)
            AskHowMany(new ProductUserCount { Product = template, UserCount = 1, Count = product.Count }, altar);
        else
            ShowPopup(Loca.Get("sacrifice_product_amount_select_full"), GiftTitle, BowlIcon);
    }

    public void OnSacrificeProductLocked(IUserProduct product) => ShowPopup(Loca.Get("sacrifice_product_amount_locked"), GiftTitle, BowlIcon);

    private static void Give(ProductUserCount choice, VOBuilding altar)
    {
        // Food may have spoiled, and a second question may have filled the bowl, while this one was open.
        var inStock = ServiceLocator.Get<IProductManager>().GetProductCount(choice.Product.Id);
        // Rounds down to whole pieces: with 70 of 100 filled and a value of 8, 30 / 8 gives 3. If
        // 5 were chosen and 4 are in stock, 3 are given; at 0 no command runs.
        var fitting = (altar.sacrifice_space - altar.sacrifice_current) / choice.Product.SacrificeValue;
        if (Math.Min(choice.UserCount, Math.Min(inStock, fitting)) is > 0 and var amount)
            new SacrificeProductsCommand(choice.Product, amount, altar).Execute();
    }

    private void AskHowMany(ProductUserCount choice, VOBuilding altar)
    {
        var data = new SelectSacrificeProductCountNotificationData
        {
            Title = GiftTitle,
            Content = Loca.Get("sacrifice_product_amount_select_content"),
            Icon = BowlIcon,
            ProductCount = choice,
            BuildingData = altar,
        };
        _bus.Publish(new ShowPopupMessage(this, typeof(SelectSacrificeProductCountNotification), [new NotificationButton(Loca.Get("alert_button_ok"), _ => Give(choice, altar))], data));
    }
}

/*
 * Leads the player from the food bar to a purchase. BuyFood lets them choose between a refill and
 * a larger bar; either choice builds a request and shows its confirmation popup. Confirm makes the
 * yes button compare the refill price with the one at the time of asking, and then pays or starts
 * the offer again.
 */
using System.Globalization;
using Tuppets.App;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Items;

// Food for crystals.
public partial class NeedsWidget
{
    private const string Shaman = "berateradon";

    /// <summary>
    /// Worked out anew on each read, so it follows the bar.
    /// </summary>
    private uint RefillPrice => BuyFoodRequest.CalcPrice(_foodManager, _paymentManager).Amount;

    public void BuyFood() => _bus.Publish<ShowPopupMessage>(new ShowTextMessage(
        this,
        Loca.Get("choose_food_action_popup_content"),
        Loca.Get("choose_food_action_popup_title"),
        "icon_food_needed",
        [new NotificationButton(Loca.Get("button_buy_food"), _ => OfferRefill()), new NotificationButton(Loca.Get("button_buy_max_food"), _ => OfferLargerBar())]));

    private void OfferRefill()
    {
        // A full bar can't be refilled, but the larger bar is still on offer, since OfferLargerBar
        // has no such check.
        if (IsFull)
        {
            _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("food_full_popup_content"), Loca.Get("food_full_popup_title"), "menu/food"));
            return;
        }
        var request = new BuyFoodRequest(_foodManager, _paymentManager);
        request.ShowConfirmationPopup(Loca.Get("refill_food_popup_title"), Loca.Get("refill_food_popup_content"), Confirm(request, OfferRefill), Shaman, null, false);
    }

    private void OfferLargerBar()
    {
        var request = new IncreaseMaxFoodRequest(_foodManager, _paymentManager);
        // Uses the same constant as the request, so the text promises the size that is added.
        var content = Loca.Get("buy_max_food_popup_content", "amount", Const.Get(IncreaseMaxFoodRequest.SizeConstant).ToString(CultureInfo.InvariantCulture));
        request.ShowConfirmationPopup(Loca.Get("buy_max_food_popup_title"), content, Confirm(request, OfferLargerBar), Shaman, null, false);
    }

    /// <summary>A villager may begin its work and eat while the player thinks it over. The server wouldn't take the old price, so the new one is asked.</summary>
    private NotificationButton.NotificationDelegate Confirm(IPaymentRequest request, Action askAgain)
    {
        // Kept when the popup is made. If it was 12 then and is 14 at the click, nothing is paid
        // and a new request with the new price is shown. The refill price serves for the larger
        // bar too, as it is the part of that price which moves with the food.
        var asked = RefillPrice;
        return _ =>
        {
            if (RefillPrice == asked)
                _paymentManager.ExecuteRequest(request);
            else
                askAgain();
        };
    }
}

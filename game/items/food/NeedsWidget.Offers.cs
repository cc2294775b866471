using System.Globalization;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Items;

// Food for crystals.
public partial class NeedsWidget
{
    private const string Shaman = "berateradon";

    public void BuyFood() => _bus.Publish<ShowPopupMessage>(new ShowTextMessage(
        this,
        Loca.Get("choose_food_action_popup_content"),
        Loca.Get("choose_food_action_popup_title"),
        "icon_food_needed",
        [new NotificationButton(Loca.Get("button_buy_food"), _ => OfferRefill()), new NotificationButton(Loca.Get("button_buy_max_food"), _ => OfferLargerBar())]));

    private void OfferRefill()
    {
        if (IsFull)
        {
            _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("food_full_popup_content"), Loca.Get("food_full_popup_title"), ""));
            return;
        }
        var request = new BuyFoodRequest(_foodManager, _paymentManager);
        request.ShowConfirmationPopup(
            Loca.Get("refill_food_popup_title"), Loca.Get("refill_food_popup_content"), _ => _paymentManager.ExecuteRequest(request), Shaman, null, false);
    }

    private void OfferLargerBar()
    {
        var request = new IncreaseMaxFoodRequest(_foodManager, _paymentManager);
        var content = Loca.Get("buy_max_food_popup_content", "amount", Const.Get(IncreaseMaxFoodRequest.SizeConstant).ToString(CultureInfo.InvariantCulture));
        request.ShowConfirmationPopup(Loca.Get("buy_max_food_popup_title"), content, _ => _paymentManager.ExecuteRequest(request), Shaman, null, false);
    }
}

/*
 * Lowers the durability of what villagers carry and, once it is used up, asks the player whether
 * to repair it for premium currency. DecreaseDurability ends in CheckEquipmentDecayed, whose popup
 * leads to OnClickRepairEquipment or to DeclineRepair, which throws the piece out of its slot. The
 * offer travels as the notification's data, and each handler acts only while that offer is still
 * current. The flag _isLoading is set by messages that the constructor subscribes to.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Items;

// Wear, and the offer to mend for crystals what is worn out.
public partial class EquipmentManager
{
    private const string RepairTitle = "popup_repair_equipment_title";
    private const string RepairText = "popup_repair_equipment_desc";

    // Hay isn't mended.
    private const string FeedTitle = "popup_repair_feed_title";
    private const string FeedText = "popup_repair_feed_desc";

    private bool _isLoading;

    public static uint GetRepairPrice(IEquipmentTemplate template) => Prices.Mending(template.ProductTemplate.Price, Const.Get("clothes_repair_discount"));

    public virtual void DecreaseDurability(EmployeeDataProvider dataProvider, IEmployeeInventorySlot slot, float durabilityLoss)
    {
        // The slot must hold a piece. It is changed before the message goes out, so that
        // subscribers read the new durability.
        var piece = slot.Equipment!;
        piece.Durability = Wear.After(piece.Durability, durabilityLoss);
        _messageBus.Publish(new EquipmentChangedMessage(this, piece));
        CheckEquipmentDecayed(dataProvider, slot);
    }

    public virtual void CheckEquipmentDecayed(EmployeeDataProvider dataProvider, IEmployeeInventorySlot slot)
    {
        // No offer is made for an empty slot, for a piece above 0 or without a template, or while
        // the instance isn't the player's own.
        if (slot.Equipment is not { Durability: <= 0, Template: { } template } piece || !ServiceLocator.Get<IInstanceManager>().IsOwn)
            return;
        var (title, text) = Texts(template);
        NotificationButton[] buttons = [new QuietNotificationButton(Loca.Get("alert_button_no"), DeclineRepair), new(Loca.Get("alert_button_yes"), OnClickRepairEquipment)];
        _messageBus.Publish(new ShowPopupMessage(this, typeof(RepairEquipmentNotification), buttons, new RepairEquipmentNotificationData
        {
            Content = Loca.Get(text),
            Title = Loca.Get(title),
            Icon = template.ProductTemplate.Skin,
            Equipment = piece,
            Slot = slot,
            Employee = dataProvider.Employee,
            Prices = [RepairPrice(template)],
        }));
    }

    public void OnClickRepairEquipment(INotification notification)
    {
        if (notification.GetData() is not RepairEquipmentNotificationData offer || !offer.IsCurrent)
            return;
        // The template is there because CheckEquipmentDecayed offers nothing without one. The
        // price is worked out anew, by the same method as in the offer.
        var command = new RepairEquipmentCommand(RepairPrice(offer.Equipment.Template!), offer.Equipment, offer.Employee, offer.Slot, 1);
        var (title, text) = Texts(offer.Equipment.Template!);
        // Who said yes and changes his mind, or lacks the crystals, keeps the piece.
        command.ShowConfirmationPopup(Loca.Get(title), $"{offer.WhoseAndWhat}\n{Loca.Get(text)}", Confirm, "berateradon", null, false);

        void Confirm(INotification popup)
        {
            // Asked again, as the offer may have lapsed while the confirmation was open.
            if (offer.IsCurrent)
                ServiceLocator.Get<IPaymentManager>().ExecuteRequest(command);
        }
    }

    public virtual void DeclineRepair(INotification notification) => DeclineRepair(notification.GetData() as RepairEquipmentNotificationData);

    public void DeclineRepair(RepairEquipmentNotificationData? data)
    {
        // A loading screen closes whatever is open, and that is no answer of the player's.
        if (data != null && !_isLoading && data.IsCurrent)
            new RemoveFromSlotCommand(this, data.Slot, data.Employee).Execute();
    }

    /// <summary>
    /// The offer and its confirmation both choose their texts here, so feed is worded as feed in
    /// the two.
    /// </summary>
    private static (string Title, string Text) Texts(IEquipmentTemplate template) => template.IsFeed() ? (FeedTitle, FeedText) : (RepairTitle, RepairText);

    private static VOPrice RepairPrice(IEquipmentTemplate template) => new(GetRepairPrice(template), Currency.Premium);
}

/*
 * Tells the player which equipment would allow a job that can't be done now. Ask packs the
 * activity types into the popup's data and publishes the request. When the popup processes that
 * data, it has the equipment manager look up the fitting templates, picks a text by their number
 * and fills the list, whose entries are MissingEquipmentViewModels.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Items;

/// <summary>Lists the things with which a job could be done.</summary>
public class MissingToolNotification : AbstractNotification<MissingToolNotificationData>
{
    public Label Title = null!;
    public Label TxtInfoDescription = null!;
    public ListConfig EquipmentListConfig = null!;

    /// <summary>
    /// Made when data first arrives and kept afterwards, so later data refills the same list.
    /// </summary>
    private ListProvider<IEquipmentTemplate, MissingEquipmentViewModel>? _equipmentListContentProvider;

    /// <summary>Asks for the popup.</summary>
    public static void Ask(object sender, IEnumerable<ActivityType>? activityTypes)
    {
        // Null activity types become an empty sequence, so ProcessData can count them without a
        // check.
        var data = new MissingToolNotificationData { ActivityTypes = activityTypes ?? [] };
        ServiceLocator.Get<IMessageBus>().Publish(
            new ShowPopupMessage(sender, typeof(MissingToolNotification), [new NotificationButton(Loca.Get("alert_button_ok"), null)], data) { IsAnswer = true });
    }

    /// <summary>
    /// Called by the list provider for an entry; setting Equipment makes the entry redraw itself.
    /// </summary>
    public virtual void UpdateEquipment(MissingEquipmentViewModel vm, IEquipmentTemplate data) => vm.Equipment = data;

    protected override void ProcessData(MissingToolNotificationData data)
    {
        _equipmentListContentProvider ??= new(EquipmentListConfig) { UpdateDelegate = UpdateEquipment };
        // Turned into a list because the result is both counted and shown.
        var templates = ServiceLocator.Get<IEquipmentManager>().GetEquipmentForActivityTypes(data.ActivityTypes).ToList();
        // Several activity types take precedence over the number of tools. One type with three
        // fitting tools gets the plain multiple text, one type with one tool or none gets the
        // single text, and two types get the text for several needs.
        TxtInfoDescription.Text = data.ActivityTypes.Count() > 1 ? Loca.Get("missing_tool_popup_description_multiple_needed")
            : templates.Count < 2 ? Loca.Get("missing_tool_popup_description_single")
            : Loca.Get("missing_tool_popup_description_multiple");
        _equipmentListContentProvider.UpdateData(templates);
        Title.Text = Loca.Get("missing_tool_popup_title");
    }
}

public class MissingToolNotificationData : INotificationData
{
    public string? Title { get; set; }

    public string? Content { get; set; }

    public PopupPriority Priority { get; set; }

    public bool ShowInForeignPark { get; set; }

    /// <summary>What the job asks for.</summary>
    public IEnumerable<ActivityType> ActivityTypes { get; set; } = [];
}

/*
 * Reads the work bonus of tools and shows a popup when the first tool of a kind has been produced.
 * The base class calls ReadTemplate for products of the tool category; OnStatisticChanged waits
 * for production statistics on the bus and looks the tool up in the equipment manager.
 */
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Items;

public interface IToolsManager : ISpecificEquipmentManager;

/// <summary>Reads the tools of the catalogue, and introduces each when the tribe has made its first.</summary>
public class ToolsManager : SpecificEquipmentManager, IToolsManager
{
    private readonly ITutorialManager _tutorials;

    public ToolsManager(IMessageBus bus, IProductManager productManager, IEquipmentManager equipmentManager, ITutorialManager tutorials)
        : base(bus, productManager, equipmentManager, ProductCategory.Tool)
    {
        _ = bus.Subscribe<StatisticChangedMessage>(OnStatisticChanged);
        _tutorials = tutorials;
    }

    protected override IEquipmentTemplateExtension ReadTemplate(IProductTemplate template, JToken data) =>
        new VOToolTemplate { WorkBonus = data.Number("work_bonus") };

    private void OnStatisticChanged(StatisticChangedMessage message)
    {
        // Only the step up from 0 counts, so a change from 1 to 2 shows nothing. A first tool made
        // during the tutorial passes without a popup.
        if (message.OldValue != 0 || _tutorials.InTutorial || !message.Stat.Contains(StatisticTypes.TYPE_PRODUCE))
            return;
        // Weapons and clothing are found here too, but lack the tool's data and are left out.
        if (_equipmentManager.GetTemplate(message.Stat.Replace(StatisticTypes.TYPE_PRODUCE, "")) is not { } tool || !tool.HasExtensionData<IToolTemplate>())
            return;
        var product = tool.ProductTemplate;
        _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, product.DescriptionTranslation, Loca.Get("new_tool_popup_title"), product.Skin));
    }
}

/*
 * Shows a countdown button for a premium chest, which runs to the end time of the chest's
 * template.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Shop;

public class PremiumChestButton : CountdownButton<VOPremiumChestTemplate>
{
    public Picture? Icon;

    public override int Priority => 110;

    public override DestroyButtonMessage.Button? Offer => DestroyButtonMessage.Button.PremiumChest;

    protected override DateTime? EndTime => Data.EndTime;

    public override void SetData(VOPremiumChestTemplate data, IMessageBus messageBus)
    {
        base.SetData(data, messageBus);
        // Without an icon name the diamond is shown; "gold" would give "PremiumChest/gold".
        Icon?.Sprite = IconUtils.GetIcon(string.IsNullOrEmpty(data.Icon) ? NotificationIcons.DIAMOND : "PremiumChest/" + data.Icon);
    }
}

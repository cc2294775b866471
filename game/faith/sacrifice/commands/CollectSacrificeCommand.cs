/*
 * Turns a finished sacrifice into one reward for its whole quantity and frees the slot.
 * ExecuteCommand works out the reward, and OnCommandAdded relies on it to fill the popup and grant
 * it. The caller must make sure that the slot is finished and has a SacrificeId, as
 * SacrificeEntityModule does.
 */
using System.Globalization;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Faith;

public class CollectSacrificeCommand(ISacrificeSlot slot, GameEntity entity) : AbstractCommand
{
    private VOReward _reward = null!;

    public override string CommandName => "collectSacrifice";

    protected override void ExecuteCommand()
    {
        var each = ServiceLocator.Get<ISacrificeManager>().GetSacrifice(slot.SacrificeId)!.Reward;
        // A reward of 5 with a quantity of 3 becomes 15, written the same way in every language.
        var amount = (each.Number("amount") * slot.Quantity).ToString(CultureInfo.InvariantCulture);
        // GetSacrifice hands out the catalogue's own object, so a new reward is built; writing the
        // total into the old one would change later offers.
        _reward = new VOReward { Type = each.Type, Icon = each.Icon, Params = new(each.Params) { ["amount"] = amount } };
        // Has to wait until the reward is worked out, since it clears SacrificeId and Quantity.
        slot.Reset();
        MessageBus.Publish(new HideIngameInfoMessage(this, typeof(SacrificeIngameInfo), entity, true));
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("building_instance_id", slot.BuildingInstanceId);

    // The reward may send commands of its own, as a paint box does. The server takes those only after this one.
    protected override void OnCommandAdded()
    {
        var data = new CollectSacrificeNotificationData { Title = Loca.Get("receive_sacrifice_title"), Content = Loca.Get("receive_sacrifice_content"), RewardsToGrant = [_reward] };
        MessageBus.Publish(new ShowPopupMessage(this, typeof(CollectSacrificeNotification), [new NotificationButton(Loca.Get("alert_button_ok"), null)], data));
        ServiceLocator.Get<IRewardManager>().GrantRewards(data.RewardsToGrant);
    }
}

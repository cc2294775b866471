/*
 * Empties the slot, then hides the altar's info panel and tells listeners. The state is not
 * checked here; SacrificeManager runs the command only while the sacrifice is running.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Tutorial;

namespace Tuppets.Faith;

/// <summary>Gives a sacrifice up. Nothing of what it has cost comes back.</summary>
public class CancelSacrificeCommand(ISacrificeSlot slot, GameEntity entity) : AbstractCommand
{
    public override string CommandName => "cancelSacrifice";

    protected override void ExecuteCommand()
    {
        // Comes before the messages, as SacrificeViewModel redraws its card from the slot when it
        // hears of the cancellation.
        slot.Reset();
        MessageBus.Publish(new HideIngameInfoMessage(this, typeof(SacrificeIngameInfo), entity, true));
        MessageBus.Publish(new SacrificeCanceledMessage(this, slot));
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("building_instance_id", slot.BuildingInstanceId);
}

/*
 * Collects the charged reward of a decoration; the base command works from its data, charge time
 * and entity.
 */
using Tuppets.App;
using Tuppets.Progress;

namespace Tuppets.Buildings;

public class CollectDecorationRewardCommand(DecorationDataProvider decoration)
    : CollectChargedRewardCommand(decoration.Data, decoration.Template.ChargeTime, decoration.Owner)
{
    public override string CommandName => "collectDecorationReward";

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        // Follows the base call, so the result has been handled before the copy is updated.
        decoration.UpdateCaveCopy();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", decoration.Id);
        data.Add("prototype_id", decoration.Template.id);
    }
}

/*
 * Keeps the present of an event building in step with the server: one command reports the new
 * building, one collects the present, and one asks for another roll. Each changes or reads the
 * building's EventBuildingSlot and, when its answer is there, passes the slot on to the cave
 * stores. While a roll is awaited, the module's AwaitsNextRewards blocks collecting.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Buildings;

/// <summary>Tells the server of a festival's new building. The answer brings its first present.</summary>
public class CreateEventBuildingCommand(string name, BuildingDataProvider building, string? sound) : CreateEntityCommand(name, building, sound)
{
    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        building.Data.EventBuildingSlot!.ReadCreation(result);
        building.UpdateCaveCopy();
    }
}

/// <summary>
/// The charge time is taken from the current stage's reward row when the command is made; a stage
/// without a row gives 0 seconds.
/// </summary>
public class CollectEventBuildingRewardCommand(BuildingDataProvider building)
    : CollectChargedRewardCommand(building.Data.EventBuildingSlot!, building.GetRewardRow().ChargeTime, building.Owner)
{
    public override string CommandName => "collectEventbuildingReward";

    protected override bool CountsUse => false;

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        building.UpdateCaveCopy();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", building.Id);
        data.Add("prototype_id", building.Template.id);
    }
}

/// <summary>A new stage gives better presents, so the server rolls the next one again.</summary>
public class GetEventBuildingNextRewardsCommand : AbstractCommand
{
    private readonly BuildingDataProvider _building;
    private readonly EventBuildingModule? _module;

    public GetEventBuildingNextRewardsCommand(BuildingDataProvider building)
    {
        (_building, _module, Batch) = (building, building.Owner.GetModule<EventBuildingModule>(), BatchType.Instant);
    }

    public override string CommandName => "getEventbuildingNextReward";

    public override void ActionDone(ExecutionBatchResult result)
    {
        // An answer without data leaves this response as it was created, and its NextRewards still
        // replaces the list of the earlier stage.
        var response = new CollectDecorationRewardResponse();
        if (result.data != null)
            RemoteServices.Converter.PopulateObject(response, result.data.ToString(Formatting.None), false);
        _building.Data.EventBuildingSlot?.next_rewards = response.NextRewards;
        _building.UpdateCaveCopy();
        _module?.AwaitsNextRewards = false;
    }

    public override void ActionFailed(ExecutionBatchResult result)
    {
        base.ActionFailed(result);
        // Cleared on failure too, or the module would go on refusing to collect.
        _module?.AwaitsNextRewards = false;
    }

    /// <summary>
    /// Set before the answer comes, so a tap in between can't collect the present that is about to
    /// be replaced.
    /// </summary>
    protected override void ExecuteCommand() => _module?.AwaitsNextRewards = true;

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("prototype_id", _building.Template.id);
        data.Add("instance_id", _building.Id);
    }
}

file static class CaveCopy
{
    /// <summary>An answer has changed the record, which may have been carried into the cave meanwhile.</summary>
    public static void UpdateCaveCopy(this BuildingDataProvider building)
    {
        // The slot is stored under the building's id, as the slot has no id of its own beyond that
        // of the event.
        foreach (var store in ICaveStore.All)
            store.SetNextRewards(building.Data.id, building.Data.EventBuildingSlot!);
    }
}

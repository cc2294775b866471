using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Park;

namespace Tuppets.Progress;

/// <summary>A decoration that the player was given has found its place.</summary>
public class GrantPendingRewardCommand(string name, ParkObjectDataProvider dataProvider, string? sound)
    : GrantRewardEntityCommand(name, dataProvider, sound)
{
    private const long FirstChargeSeconds = 60;

    public override string CommandName => "createRewardDecoration";

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        if (result.data == null)
            return;
        var created = new DecorationCreated();
        Core.RemoteServices.Converter.PopulateObject(created, result.data.ToString(Formatting.None), false);
        if (DataProvider.Owner?.GetModule<DecorationDataProvider>() is not { } decoration)
        {
            var caves = Core.ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.CONTAINER);
            foreach (var store in caves.SelectMany(cave => cave.GetModules<IDecorationStore>()))
                store.SetNextRewards(DataProvider.Data.id, created.next_charge_time, created.next_rewards);
            return;
        }
        decoration.Data.next_charge_time = created.next_charge_time;
        decoration.Data.next_rewards = created.next_rewards;
        decoration.Data.times_used = created.times_used;
    }

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        if (DataProvider is DecorationDataProvider decoration)
            decoration.Data.next_charge_time = EpochTime.FromDelta(FirstChargeSeconds);
    }

    /// <summary>What the server makes of a new decoration.</summary>
    private sealed class DecorationCreated
    {
        public EpochTime? next_charge_time { get; set; }

        public List<VOReward>? next_rewards { get; set; }

        public int times_used { get; set; }
    }
}

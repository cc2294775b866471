/*
 * Registers a decoration that was given as a reward. ExecuteCommand sets the first charge time
 * without waiting for the server, and ActionDone later reads the creation data from its answer.
 * Both steps are skipped if the provider is not one for decorations.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Park;

namespace Tuppets.Progress;

/// <summary>A decoration that the player was given has found its place.</summary>
public class GrantPendingRewardCommand(string name, ParkObjectDataProvider dataProvider, string? sound)
    : GrantRewardEntityCommand(name, dataProvider, sound)
{
    public override string CommandName => "createRewardDecoration";

    private DecorationDataProvider? Decoration => DataProvider as DecorationDataProvider;

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        Decoration?.Data.ReadCreation(result);
        // Comes after ReadCreation, so that the cave copy can take over what the answer brought.
        Decoration?.UpdateCaveCopy();
    }

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        Decoration?.Data.next_charge_time = EpochTime.FromDelta(CreateDecorationCommand.FirstChargeSeconds);
    }
}

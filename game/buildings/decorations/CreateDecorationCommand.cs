using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Buildings;

/// <summary>Tells the server of a new decoration. The answer brings its first present.</summary>
public class CreateDecorationCommand(string name, DecorationDataProvider decoration, string? sound) : CreateEntityCommand(name, decoration, sound)
{
    /// <summary>Stands for the first wait until the answer is there.</summary>
    public const long FirstChargeSeconds = 60;

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        decoration.Data.ReadCreation(result);
        decoration.UpdateCaveCopy();
    }

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        decoration.Data.next_charge_time = EpochTime.FromDelta(FirstChargeSeconds);
    }
}

/*
 * Measures the time since the last simulation step by the server's clock and turns it into rates,
 * which it writes into the ParkState it was given. ParkSimulator runs it on each simulation tick,
 * before its listeners read those rates. The measured seconds and the refilled suppliers travel to
 * the server, and any news in the answer is published as ParkBackendSimulationMessage.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Rules;

namespace Tuppets.Park;

/// <summary>
/// Works out how long the own park has gone without simulation, sets the rates for that time, refills material suppliers
/// and tells the server.
/// </summary>
public class UpdateParkSimulationCommand : AbstractCommand
{
    private readonly ParkState _parkState;
    private readonly IInstanceManager _instanceManager;
    /// <summary>
    /// Stays empty when the step is too short for refills, and is sent all the same.
    /// </summary>
    private Dictionary<string, List<MongoId>> _respawns = [];
    private int _absentSeconds;

    public UpdateParkSimulationCommand(ParkState parkState, IInstanceManager instanceManager)
    {
        _parkState = parkState;
        _instanceManager = instanceManager;
        Batch = BatchType.Instant;
    }

    public override string CommandName => "updateParkSimulation";

    private static TimeSpan ClockDifference => ServiceLocator.Get<IUserManager>().ClientServerTimeDiff;

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        // An answer without data, or one that deserializes to null, publishes nothing.
        if (result.data != null
            && RemoteServices.Converter.DeserializeObject<ParkSimulationResponse>(result.data.ToString()) is { } response)
            MessageBus.Publish(new ParkBackendSimulationMessage(this, response));
    }

    protected override void ExecuteCommand()
    {
        World.Current.Log.Write("STARTED Executing UpdarkParkSimulationCommand");
        // The device's time less the difference gives server time, the same clock as
        // LastSimUpdate.
        var now = World.Current.Time.DeviceUtc - ClockDifference;
        // Fractions are cut off, so 90.7 seconds count as 90. Longer absences are capped at
        // TimeStep.Longest, while a negative span stays negative.
        _absentSeconds = (int)Math.Clamp((now - _parkState.LastSimUpdate).TotalSeconds, int.MinValue, TimeStep.Longest);
        // Only after measuring, or the absence would come out as zero.
        _parkState.LastSimUpdate = now;
        // The setter also copies the single rates into the state, where listeners can read them.
        _parkState.ParkStateData = CreateRates();
        if (_absentSeconds >= TimeStep.Shortest)
            _respawns = SupplierRespawn.Run(_instanceManager.Own, _absentSeconds);
        World.Current.Log.Write("FINISHED Executing UpdateParkSimulationCommand");
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("absent_seconds", _absentSeconds);
        data.Add("respawns", _respawns);
        // The uncorrected device time; the difference is sent beside it.
        data.Add("client_time", World.Current.Time.DeviceUtc);
        data.Add("time_diff", ClockDifference.ToString("c"));
    }

    private ParkStateData CreateRates()
    {
        var (seconds, minutes) = (TimeStep.Seconds(_absentSeconds), TimeStep.Minutes(_absentSeconds));
        return new ParkStateData
        {
            energy_gain = minutes * Const.Get("energy_gain_per_minute"),
            food_spoilage = seconds,
            animal_revive_decay = minutes,
            animal_hunger_decay = minutes,
            employee_age_gain = (uint)seconds,
            baby_decay = (uint)seconds,
        };
    }
}

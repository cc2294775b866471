using Tuppets.Park;

namespace Tuppets.Progress;

/// <summary>Tells the server of an object that stands for a reward which waited. Nobody has built it.</summary>
public abstract class GrantRewardEntityCommand(string name, ParkObjectDataProvider dataProvider, string? sound)
    : CreateEntityCommand(name, dataProvider, sound)
{
    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Remove("construction_id");
        data.Remove("work_times");
    }
}

public class GrantConstructionPendingRewardCommand(string name, ParkObjectDataProvider dataProvider, string? sound)
    : GrantRewardEntityCommand(name, dataProvider, sound)
{
    public override string CommandName => "createRewardConstruction";
}

public class GrantBuildingRewardCommand(string name, ParkObjectDataProvider dataProvider, string? sound)
    : GrantRewardEntityCommand(name, dataProvider, sound)
{
    public override string CommandName => "createRewardBuilding";

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        // The game has made the slots, so it tells their ids.
        data.Add("production_slot_ids", (DataProvider.Data as VOBuilding)?.production_slots?.Select(slot => slot.Id).ToList() ?? []);
    }
}

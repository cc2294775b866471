using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>A building with slots is built; the server takes over their ids.</summary>
public abstract class CreateSlotBuildingCommand(string name, BuildingDataProvider building, string? sound, string key, IEnumerable<IWorkSlot>? slots)
    : CreateEntityCommand(name, building, sound)
{
    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();

        // The building may have got its id only now.
        foreach (var slot in slots ?? [])
            slot.BuildingInstanceId = NewId!;
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add(key, (slots ?? []).Select(slot => slot.Id).ToList());
    }
}

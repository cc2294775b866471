using Tuppets.Park;

namespace Tuppets.Faith;

/// <summary>Tells the server of a new altar, and of the ids that its slots have got.</summary>
public class CreateSacrificeBuildingCommand(string name, BuildingDataProvider altar, string? sound) : CreateEntityCommand(name, altar, sound)
{
    private List<VOSacrificeSlot> Slots => altar.Data.sacrifice_slots ?? [];

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        // The altar has only now got its id.
        Slots.ForEach(slot => slot.BuildingInstanceId = NewId!);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("sacrifice_slot_ids", Slots.ConvertAll(slot => slot.Id));
    }
}

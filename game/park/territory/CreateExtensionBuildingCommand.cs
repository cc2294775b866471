namespace Tuppets.Park;

/// <summary>Names the ground that the new building opens.</summary>
public class CreateExtensionBuildingCommand(string name, BuildingDataProvider dataProvider, string? sound) : CreateEntityCommand(name, dataProvider, sound)
{
    protected override void ExecuteCommand()
    {
        // The server gives it its id, and it appears without a sound.
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("extension_id", dataProvider.Data.extension_id);
    }
}

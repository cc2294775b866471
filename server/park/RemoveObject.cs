using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Park;

/// <summary>Takes something out of the park for good.</summary>
public abstract class RemoveObject(string list) : Command
{
    public required string instance_id;

    public override object? Run()
    {
        var record = Player.Object(list, instance_id);
        Workers.Dismiss(Player, record);
        Leave(record);
        Player.Documents.Remove(list, instance_id);
        return null;
    }

    /// <summary>What goes with it.</summary>
    protected virtual void Leave(JObject record)
    {
    }
}

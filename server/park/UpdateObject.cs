using Tuppets.Server.Calls;

namespace Tuppets.Server.Park;

/// <summary>Moves something that stands in the park.</summary>
public abstract class UpdateObject(string list) : Command
{
    public required string instance_id;
    public required int cell_x;
    public required int cell_y;
    public required float rotation;
    public required bool flipped;

    public override object? Run()
    {
        Grid.Check(cell_x, cell_y, rotation);
        // The game tells the place of a reward or of something out of the cave before the command that puts it there.
        if (Player.Documents.Find(list, instance_id) is null && HasSomethingToPlace())
            return null;
        var record = Player.Object(list, instance_id);
        record["cell_x"] = cell_x;
        record["cell_y"] = cell_y;
        record["rotation"] = rotation;
        record["flipped"] = flipped;
        return null;
    }

    private bool HasSomethingToPlace() => Player.User["pending_rewards"]!.Any()
        || Player.Documents.All("containers").SelectMany(cave => cave["chambers"]!).Any(chamber => chamber["decorations"]?.Any() == true || chamber["buildings"]?.Any() == true);
}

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
        var record = Player.Object(list, instance_id);
        record["cell_x"] = cell_x;
        record["cell_y"] = cell_y;
        record["rotation"] = rotation;
        record["flipped"] = flipped;
        return null;
    }
}

/*
 * Checks the requested position, detaches the stored record from the cave, gives it its placement
 * and files it as a park document under its old id. Subclasses supply the target list and the
 * record.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Park;

namespace Tuppets.Server.Cave;

/// <summary>Brings something back out of the cave.</summary>
public abstract class MoveToParkCommand : CaveCommand
{
    public required int cell_x;
    public required int cell_y;
    public required float rotation;
    public required float scale;

    protected void Place(string list, JObject stored)
    {
        // Runs before the record is detached, so a position it throws on leaves the cave as it
        // was.
        Grid.Check(cell_x, cell_y, rotation, scale);
        stored.Remove();
        stored["cell_x"] = cell_x;
        stored["cell_y"] = cell_y;
        stored["rotation"] = rotation;
        stored["scale"] = scale;
        stored["flipped"] = false;
        Player.Documents.Add(list, (string)stored["_id"]!, stored);
        // The decoration id is used if there is one, otherwise the building id: a building_id of
        // hut counts hut_built.
        Player.Count((stored["decoration_id"] ?? stored["building_id"]) + "_built");
    }
}

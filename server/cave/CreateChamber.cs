/*
 * Opens one more chamber in a cave, from the template with the given id.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Cave;

public sealed class CreateChamber : CaveCommand
{
    public required string chamber_id;

    public override object? Run()
    {
        var cave = Player.Object("containers", container_instance_id);
        var template = Chambers.Templates(Player, cave).FirstOrDefault(chamber => (string?)chamber["chamber_id"] == chamber_id);
        // The null test must come first, as the next one reads the template. A second chamber with
        // the same id is refused; lookups by id take the first and would miss it.
        if (template == null || (bool)template["locked"]! || Chambers.Of(Player, container_instance_id).Any(chamber => (string?)chamber["chamber_id"] == chamber_id))
            throw new Refusal($"{chamber_id} can't be opened");
        ((JArray)cave["chambers"]!).Add(Chambers.Create(Player, cave, template));
        return null;
    }
}

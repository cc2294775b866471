/*
 * Creates a cave for the player and opens its unlocked chambers at once; CreateChamber can add
 * others later.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Park;

namespace Tuppets.Server.Cave;

/// <summary>Everybody has one cave. The game asks for it when a park has none.</summary>
public sealed class CreateContainer : CreateObject
{
    protected override string List => "containers";
    protected override string Templates => "containers";
    protected override string TemplateKey => "container_id";

    protected override void Earn()
    {
        // Compares prototypes, so it is a cave with the same container_id that stands in the way.
        if (Player.Documents.All("containers").Exists(cave => (string?)cave["container_id"] == prototype_id))
            throw new Refusal("there is a cave already");
    }

    protected override object? Equip(JObject record)
    {
        // Chambers.Create copies the cave's _id into each chamber, so the record must have its _id
        // by now.
        record["chambers"] = new JArray(Template["chambers"]!.Where(chamber => !(bool)chamber["locked"]!).Select(chamber => Chambers.Create(Player, record, chamber)));
        return null;
    }
}

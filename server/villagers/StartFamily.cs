using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Villagers;

public sealed class StartFamily : Command
{
    public required string[] employee_ids;
    public required string building_instance_id;

    public override object? Run()
    {
        var building = Player.Object("buildings", building_instance_id);
        var partners = employee_ids.Select(id => Player.Object("employees", id)).OrderBy(partner => (int)partner["gender"]!).ToList();
        if (partners.Count != 2 || (int)partners[0]["gender"]! == (int)partners[1]["gender"]!)
            throw new Refusal("a couple is a man and a woman");
        foreach (var partner in partners)
            Villager.MoveIn(Player, partner, building);
        var family = Villager.Family(building);
        family["baby_count"] = 0;
        family["couple"] = new JArray(partners.Select(partner => partner["_id"]!));
        return null;
    }
}

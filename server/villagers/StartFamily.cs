using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Villagers;

public sealed class StartFamily : Command
{
    public required string[] employee_ids;
    public required string building_instance_id;

    public override object? Run()
    {
        var building = Building.Of(Player, building_instance_id);
        var partners = employee_ids.Select(id => Player.Object("employees", id)).OrderBy(partner => (int)partner["gender"]!).ToList();
        if (partners.Count != 2 || (int)partners[0]["gender"]! == (int)partners[1]["gender"]!)
            throw new Refusal("a couple is a man and a woman");
        foreach (var partner in partners)
            Villager.MoveIn(Player, partner, building);
        var family = building.Family;
        family.BabyCount = 0;
        family.Couple = [.. partners.Select(partner => partner["_id"]!)];
        return null;
    }
}

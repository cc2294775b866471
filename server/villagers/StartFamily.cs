/*
 * Moves two villagers of different gender into a building and makes them its couple, with the
 * count of babies back at 0.
 */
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
        // Sorting by gender puts the man (0) first, so the couple's ids are stored in that order
        // however they were sent.
        var partners = employee_ids.Select(id => Villager.Of(Player, id)).OrderBy(partner => partner.Gender).ToList();
        if (partners.Count != 2 || partners[0].Gender == partners[1].Gender)
            throw new Refusal("a couple is a man and a woman");
        foreach (var partner in partners)
            partner.MoveIn(Player, building);
        var family = building.Family;
        family.BabyCount = 0;
        family.Couple = [.. partners.Select(partner => partner.Id)];
        return null;
    }
}

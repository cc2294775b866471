using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Villagers;

public sealed class BirthBaby : CreateEmployee
{
    public required string building_instance_id;

    public override object? Run()
    {
        var building = Building.Of(Player, building_instance_id);
        var family = building.Family;
        Due.Check(Call, family.BabyCompletionTime);
        var parents = family.Employees.Where(id => Player.Documents.Find("employees", (string)id!) is { } member && Villager.Phase(member) == Villager.Adult).ToList();

        lifePhase = Villager.Child;
        var baby = Create(WorkerType.Born);
        baby["parents"] = new JArray(parents);
        Villager.MoveIn(Player, baby, building);
        // Only moving in brings the factor of a home, not being born there.
        baby["experience"]!["bonus_factor"] = 1.0;
        foreach (var points in new[] { "points", "points_total" })
            baby["experience"]![points] = family.BabySkillPoints;
        family.BabyCompletionTime = null;
        family.BabyNameId = null;

        // A baby counts as one of the people from the day on which it was announced.
        Player.Park["current_population"] = (int)Player.Park["current_population"]! - 1;
        Player.Count("babies_born");
        Babies.Born(Player, building_instance_id);
        return null;
    }
}

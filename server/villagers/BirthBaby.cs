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
        var parents = family.Employees.Where(id => Villager.Find(Player, (string)id!) is { LifePhase: Villager.Adult }).ToList();

        lifePhase = Villager.Child;
        var baby = Create(WorkerType.Born);
        baby.Parents = [.. parents];
        baby.MoveIn(Player, building);
        // Only moving in brings the factor of a home, not being born there.
        baby.Experience.BonusFactor = 1;
        baby.Experience.Points = baby.Experience.PointsTotal = family.BabySkillPoints;
        family.BabyCompletionTime = null;
        family.BabyNameId = null;

        // A baby counts as one of the people from the day on which it was announced.
        Player.Park["current_population"] = (int)Player.Park["current_population"]! - 1;
        Player.Count("babies_born");
        Babies.Born(Player, building_instance_id);
        return null;
    }
}

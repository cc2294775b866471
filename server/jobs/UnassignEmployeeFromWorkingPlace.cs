/*
 * Takes one villager off the work. The place comes from the villager's own record, not from the
 * client, and must be found before Workers.Unassign wipes it there. The bonus sent along is that
 * of those who stay.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Jobs;

public sealed class UnassignEmployeeFromWorkingPlace : Command
{
    public required string employee_id;
    public required float work_bonus;
    public required float work_time;

    public override object? Run()
    {
        var villager = Player.Object("employees", employee_id);
        if (!Villager.IsWorking(villager))
            throw new Refusal("the villager doesn't work");
        var place = Workplaces.Find(Player, (string)villager["working_place_type"]!, (string)villager["working_place_id"]!);
        Workers.Unassign(Player, villager, place, work_bonus, work_time);
        return null;
    }
}

/*
 * Takes a working villager off the job, handing the bonus of those who stay and the time worked to
 * Workers.Unassign, which limits both; an idle villager is refused.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.WorkingPlaces;

public sealed class UnassignEmployeeFromWorkingPlace : Command
{
    public required string employee_id;
    public required float work_bonus;
    public required float work_time;

    public override object? Run()
    {
        var villager = Villager.Of(Player, employee_id);
        if (!villager.IsWorking)
            throw new Refusal("the villager doesn't work");
        Workers.Unassign(Player, villager, work_bonus, work_time);
        return null;
    }
}

/*
 * Sends a villager to a working place by way of Workers.Assign, but only with no option or one
 * that costs nothing.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.WorkingPlaces;

public sealed class AssignEmployeeToWorkingPlace : Command
{
    public required string employee_id;
    public required string working_place_type;
    public required string working_place_id;
    public required float work_bonus;
    public int? working_option;

    public override object? Run()
    {
        // An option has a price when the constants hold a premium for it: option 2 is looked up as
        // working_option_2_premium.
        if (working_option is { } option && Tables["constants"][$"working_option_{option}_premium"] != null)
            throw new Refusal($"working option {option} has to be paid");
        Workers.Assign(Player, Villager.Of(Player, employee_id), Workplaces.Find(Player, working_place_type, working_place_id), work_bonus, working_option);
        return null;
    }
}

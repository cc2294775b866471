/*
 * Sells a working option: Price looks up the premium under the option's number, and Deliver
 * assigns the villager with that option through the same Workers.Assign that serves the free ones.
 */
using Tuppets.Server.Payment;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.WorkingPlaces;

public sealed class BuyWorkingOptionAndAssignToWorkplace : PaidCommand
{
    public required string employee_id;
    public required string working_place_type;
    public required string working_place_id;
    public required float work_bonus;
    public required int working_option;

    protected override long Price => Tables.BuyOption($"working_option_{working_option}_premium");

    protected override void Deliver() => Workers.Assign(
        Player, Villager.Of(Player, employee_id), Workplaces.Find(Player, working_place_type, working_place_id), work_bonus, working_option);
}

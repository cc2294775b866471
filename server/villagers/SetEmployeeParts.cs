/*
 * Replaces a villager's parts, which the setter checks for number and length, and brings the phase
 * of life up to date unless the villager is working.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Villagers;

public sealed class SetEmployeeParts : Command
{
    public required string employee_id;
    public required string[] parts;

    public override object? Run()
    {
        var villager = Villager.Of(Player, employee_id);
        villager.Parts = parts;
        if (!villager.IsWorking)
            villager.ChangePhase(Player);
        return null;
    }
}

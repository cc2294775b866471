using Tuppets.Server.Calls;

namespace Tuppets.Server.Villagers;

public sealed class SetEmployeeParts : Command
{
    public required string employee_id;
    public required string[] parts;

    public override object? Run()
    {
        var villager = Player.Object("employees", employee_id);
        villager["parts"] = Villager.Parts(parts);
        if (!Villager.IsWorking(villager))
            Villager.ChangePhase(Player, villager);
        return null;
    }
}

using Tuppets.Server.Calls;

namespace Tuppets.Server.Villagers;

public sealed class ConfirmBabyBirth : Command
{
    public required string building_instance_id;
    public required string baby_name_id;
    public required int baby_gender;

    public override object? Run()
    {
        Tables.Row("employees.EmployeeNames", baby_name_id);
        var family = Villager.Family(Player.Object("buildings", building_instance_id));
        family["baby_name_id"] = baby_name_id;
        family["baby_gender"] = baby_gender == 0 ? 0 : 1;
        return null;
    }
}

/*
 * Records the chosen name and gender of a baby in the family record of its building.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Villagers;

public sealed class ConfirmBabyBirth : Command
{
    public required string building_instance_id;
    public required string baby_name_id;
    public required int baby_gender;

    public override object? Run()
    {
        // The row itself isn't used; the look-up comes before anything is written.
        Tables.Row("employees.EmployeeNames", baby_name_id);
        var family = Building.Of(Player, building_instance_id).Family;
        family.BabyNameId = baby_name_id;
        // Any number but 0 is stored as 1.
        family.BabyGender = baby_gender == 0 ? 0 : 1;
        return null;
    }
}

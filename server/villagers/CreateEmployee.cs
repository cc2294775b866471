/*
 * Creates a villager from the looks, name and life phase that the game sends. Run decides whether
 * the tribe may have one, either because the park's counter of earned villagers is above zero or
 * because hardly anybody is left, then lowers the counter and calls Create. Create checks the
 * input, builds the villager and joins it to the player. BirthBaby inherits from this class and
 * calls Create directly, setting lifePhase itself and passing by Run's conditions.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Villagers;

/// <summary>A villager comes from outside, earned by a reward or because hardly anybody is left.</summary>
public class CreateEmployee : Command
{
    private const int FewVillagers = 2;

    public required string forced_id;
    public required float[] hairColor;
    public required float[] skinColor;
    public required float[] clothColor;
    public required float[] shoeColor;
    public required float[] accessoryColor;
    public required string[] parts;
    public required string gender;
    public required int lifePhase;
    public required string name;
    public required JObject inventory;

    public override object? Run()
    {
        var earned = (int)Player.Park["may_spawn_external_tuppets"]!;
        // From level 2 on, a tribe of two or fewer gets a villager without having earned one.
        var few = Player.Level >= 2 && Villager.All(Player).Count <= FewVillagers;
        if (earned < 1 && !few)
            throw new Refusal("no villager has been earned");
        // Those who fill up a small tribe come from outside, however few are left.
        var type = !few && (int)Player.Park["current_population"]! == 1 ? WorkerType.Start : WorkerType.External;
        // A villager who comes only because few are left finds the counter at 0, and Math.Max
        // keeps it there instead of at -1.
        Player.Park["may_spawn_external_tuppets"] = Math.Max(earned - 1, 0);
        Create(type);
        return null;
    }

    /// <summary>
    /// Input is checked before Join, so a refused villager never enters the tribe.
    /// </summary>
    protected Villager Create(WorkerType type)
    {
        if (lifePhase is < Villager.Child or > Villager.Elder)
            throw new Refusal($"there is no life phase {lifePhase}");
        var male = gender.Equals("Male", StringComparison.OrdinalIgnoreCase);
        Tables.Row("employees.EmployeeNames", name);
        var villager = new Villager(new JObject { ["_id"] = Ids.Checked(forced_id) })
        {
            // Anything but "Male", in whatever case, gives 1.
            Gender = male ? 0 : 1,
            EmployeeNameId = name,
            WorkingPlaceId = null,
            WorkingPlaceType = "none",
            AssignedTime = null,
            LivingPlaceId = null,
            WorkerType = type,
            Parents = [],
            Colors = new JObject
            {
                ["hair"] = Color(hairColor),
                ["skin"] = Color(skinColor),
                ["cloth"] = Color(clothColor),
                ["shoe"] = Color(shoeColor),
                ["accessory"] = Color(accessoryColor),
            },
            Parts = parts,
            Experience = Experience.None(Villager.MostExperience(Call, lifePhase)),
            Age = Villager.StartAge(Call, lifePhase),
            LifePhase = lifePhase,
            LifeSpan = (long)Tables.Constant("employee_max_lifespan"),
            Pockets = Inventory.Standard(inventory),
            Skills = [],
        };
        villager.Join(Player);
        return villager;
    }

    /// <summary>
    /// For example, 0, 0.5 and 1 pass, while two parts or a part of 1.2 are refused.
    /// </summary>
    private static JArray Color(float[] color) =>
        color.Length == 3 && color.All(part => part is >= 0 and <= 1) ? new JArray(color) : throw new Refusal("a colour has three parts from 0 to 1");
}

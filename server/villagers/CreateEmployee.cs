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
        var few = Player.Level >= 2 && Player.Documents.All("employees").Count <= FewVillagers;
        if (earned < 1 && !few)
            throw new Refusal("no villager has been earned");
        // Those who fill up a small tribe come from outside, however few are left.
        var type = !few && (int)Player.Park["current_population"]! == 1 ? WorkerType.Start : WorkerType.External;
        Player.Park["may_spawn_external_tuppets"] = Math.Max(earned - 1, 0);
        Create(type);
        return null;
    }

    protected JObject Create(WorkerType type)
    {
        if (lifePhase is < Villager.Child or > Villager.Elder)
            throw new Refusal($"there is no life phase {lifePhase}");
        var male = gender.Equals("Male", StringComparison.OrdinalIgnoreCase);
        Tables.Row("employees.EmployeeNames", name);
        var villager = new JObject
        {
            ["_id"] = Ids.Checked(forced_id),
            ["gender"] = male ? 0 : 1,
            ["employee_name_id"] = name,
            ["working_place_id"] = null,
            ["working_place_type"] = "none",
            ["assigned_time"] = null,
            ["living_place_id"] = null,
            ["worker_type"] = (int)type,
            ["parents"] = new JArray(),
            ["colors"] = new JObject
            {
                ["hair"] = Color(hairColor),
                ["skin"] = Color(skinColor),
                ["cloth"] = Color(clothColor),
                ["shoe"] = Color(shoeColor),
                ["accessory"] = Color(accessoryColor),
            },
            ["parts"] = Villager.Parts(parts),
            ["experience"] = new JObject
            {
                ["current"] = 0,
                ["max"] = Villager.MostExperience(Call, lifePhase),
                ["points"] = 0,
                ["points_total"] = 0,
                ["bonus_factor"] = 1.0,
            },
            ["age"] = Villager.StartAge(Call, lifePhase),
            ["life_phase"] = lifePhase,
            ["life_span"] = (long)Tables.Constant("employee_max_lifespan"),
            ["inventory"] = Inventory.Standard(inventory),
            ["skills"] = new JArray(),
        };
        Player.Documents.Add("employees", forced_id, villager);
        Player.Park["current_population"] = (int)Player.Park["current_population"]! + 1;
        return villager;
    }

    private static JArray Color(float[] color) =>
        color.Length == 3 && color.All(part => part is >= 0 and <= 1) ? new JArray(color) : throw new Refusal("a colour has three parts from 0 to 1");
}

/*
 * Raises the skills of one villager to the levels asked for and takes the price from the unspent
 * points. The levels sent are targets, not steps: going from 2 to 5 costs 3 points.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Villagers;

/// <summary>Spends a villager's points on skills, one for each level.</summary>
public sealed class ImproveSkills : Command
{
    public required string instance_id;
    public required Change[] changed_skills;

    public override object? Run()
    {
        var villager = Villager.Of(Player, instance_id);
        var skills = villager.Skills;
        var used = 0;
        foreach (var change in changed_skills)
        {
            var template = Tables.Row("employees.SkillInfos", change.Id);
            // A skill not learnt yet gets an entry at level 0, so its whole new level has to be
            // paid for.
            if (skills.FirstOrDefault(skill => (string?)skill["skill_id"] == change.Id) is not JObject skill)
                skills.Add(skill = new JObject { ["skill_id"] = change.Id, ["level"] = 0, ["skill_type"] = template["skill_type"] });
            // Staying at the same level is allowed and costs nothing; a lower one would make the
            // price negative and give points back.
            if (change.Level < (int)skill["level"]! || change.Level > (int)template["max_level"]!)
                throw new Refusal($"{change.Id} can't get level {change.Level}");
            used += change.Level - (int)skill["level"]!;
            // Set within the loop, so a skill that is listed twice counts on from here: 0 to 2 and
            // then 2 to 3 costs 3 in all.
            skill["level"] = change.Level;
        }
        var points = villager.Experience.Points;
        if (used > points)
            throw new Refusal($"{used} points are needed, {points} are there");
        villager.Experience.Points = points - used;
        return null;
    }

    public sealed class Change
    {
        [JsonProperty(Required = Required.Always)]
        public string Id = "";

        public int Level;
    }
}

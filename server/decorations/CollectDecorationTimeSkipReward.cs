/*
 * Uses up one skip of a TimeSkip decoration on a building whose family expects a baby. The
 * template's first possible reward gives the factor for shortening the wait and the skill points
 * to add.
 */
using System.Globalization;
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Decorations;

/// <summary>A charm that lets a baby come sooner and wiser.</summary>
public sealed class CollectDecorationTimeSkipReward : Command
{
    public required string instance_id;
    public required string target_instance_id;

    public override object? Run()
    {
        var decoration = Player.Object("decoration", instance_id);
        var template = Tables.Row("prototypes.decorations", (string?)decoration["decoration_id"]);
        // With a max_skips of 3, the skips at counts 0, 1 and 2 are accepted and a count of 3 is
        // refused.
        if ((string?)template["decoration_type"] != "TimeSkip" || (int)decoration["times_used"]! >= (int)template["max_skips"]!)
            throw new Refusal("there is no magic left in it");
        var family = Building.Of(Player, target_instance_id).Family;
        if (family.BabyCompletionTime is not { } time)
            throw new Refusal("nobody is expected there");

        var reward = template["possible_rewards"]![0]!["params"]!;
        // A baby already due has 0 left, not a negative time that would upset the shortening.
        var rest = Math.Max(0, time - Call.Now);
        // The factor is stored as text; the invariant culture reads 0.5 alike under any locale of
        // the server.
        var skipped = Magic.Shorten(rest, float.Parse((string)reward["time_factor"]!, CultureInfo.InvariantCulture));
        // Due at 1000 with 200 skipped, the baby now comes at 800.
        family.BabyCompletionTime = time - skipped;
        family.BabySkillPoints += long.Parse((string)reward["baby_skill_points"]!, CultureInfo.InvariantCulture);
        decoration["times_used"] = (int)decoration["times_used"]! + 1;
        return null;
    }
}

/*
 * Turns a pending "ExtraEmployee" reward into a villager of type External, whose unspent and total
 * points both start at the reward's skill_points, which arrive as text.
 */
using System.Globalization;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Villagers;

/// <summary>An experienced villager who came as a reward.</summary>
public sealed class CreateRewardExtraEmployee : CreateEmployee
{
    public override object? Run()
    {
        var reward = Reward.TakePending(Player, "ExtraEmployee");
        var villager = Create(WorkerType.External);
        villager.Experience.Points = villager.Experience.PointsTotal = long.Parse((string)reward["params"]!["skill_points"]!, CultureInfo.InvariantCulture);
        return null;
    }
}

/*
 * Pays out a time challenge that was won. Only the state Succeeded is accepted, and it changes to
 * Collected before the rewards are granted, so a repeated call is refused.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Timechallenge;

/// <summary>Pays the prize.</summary>
public sealed class CollectTimeChallenge : Command
{
    public required string template_id;

    public override object? Run()
    {
        var record = Challenge.Record(Player, template_id);
        if ((int)record["state"]! != Challenge.Succeeded)
            throw new Refusal($"no prize of {template_id} is waiting");
        record["state"] = Challenge.Collected;
        Reward.Grant(Player, Tables.Row(Challenge.Table, template_id)["rewards"]);
        return null;
    }
}

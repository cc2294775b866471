/*
 * Marks a challenge's end as told to the player, after Due.Check has looked at its end time.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Timechallenge;

/// <summary>The player has been told that the time is over.</summary>
public sealed class SetTimeChallengeNotified : Command
{
    public required string template_id;

    public override object? Run()
    {
        var record = Challenge.Record(Player, template_id);
        Due.Check(Call, record["end_time"]);
        record["user_notified"] = true;
        // A challenge that was won or collected keeps its state.
        if ((int)record["state"]! == Challenge.Running)
            record["state"] = Challenge.Failed;
        return null;
    }
}

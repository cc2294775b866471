namespace Tuppets.Tools;

/// <summary>Boosts and challenges.</summary>
public sealed class RewardsAspect : IAspect
{
    public void Compare(Sides sides)
    {
        sides.Same("boosts", sides.GameUser.Boosts, sides.User["boosts"]);
        sides.Same("challenges", sides.GameUser.TimeChallenges, sides.User["time_challenges"], "time_left");
        foreach (var (ours, theirs) in sides.GameUser.TimeChallenges.Zip(sides.User["time_challenges"]!))
            sides.Near($"time left of {ours.TemplateId}", ours.TimeLeft, theirs["time_left"], Server.Calls.Due.Tolerance);
    }
}

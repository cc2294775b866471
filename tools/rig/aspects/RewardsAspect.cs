namespace Tuppets.Tools;

/// <summary>Rewards that wait for their place, boosts and challenges.</summary>
public sealed class RewardsAspect : IAspect
{
    public void Compare(Sides sides)
    {
        sides.Same("pending_rewards", sides.GameUser.PendingRewards, sides.User["pending_rewards"]);
        sides.Same("boosts", sides.GameUser.Boosts, sides.User["boosts"]);
        sides.Same("challenges", sides.GameUser.TimeChallenges, sides.User["time_challenges"]);
    }
}

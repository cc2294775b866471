namespace Tuppets.Tools;

/// <summary>Boosts and challenges.</summary>
public sealed class RewardsAspect : IAspect
{
    public void Compare(Sides sides)
    {
        sides.Same("boosts", sides.GameUser.Boosts, sides.User["boosts"]);
        sides.Same("challenges", sides.GameUser.TimeChallenges, sides.User["time_challenges"]);
    }
}

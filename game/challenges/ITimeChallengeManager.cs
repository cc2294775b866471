namespace Tuppets.Challenges;

public interface ITimeChallengeManager
{
    /// <summary>The player takes part in it, and there is time left.</summary>
    bool IsChallengeActive(string challengeId);
}

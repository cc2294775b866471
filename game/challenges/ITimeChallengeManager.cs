namespace Tuppets.Challenges;

public interface ITimeChallengeManager
{
    /// <summary>The player's challenge of that id is neither won nor missed, and has time left.</summary>
    bool IsChallengeActive(string? challengeId);

    VOTimeChallengeTemplate? GetTemplate(string? id);

    /// <summary>None before the player has begun it. It stays the same object for the whole session.</summary>
    BaseTimeChallenge? GetChallenge(string? id);
}

namespace Tuppets.Rules;

/// <summary>An offer, for some time, to get certain rewards several times.</summary>
public static class RewardOffer
{
    /// <param name="passed">Seconds since it began.</param>
    /// <param name="duration">In seconds.</param>
    public static bool IsRunning(double passed, int duration, int level, int firstLevel, int lastLevel) =>
        passed >= 0 && passed < duration && level >= firstLevel && level <= lastLevel;
}

using Tuppets.App;
using Tuppets.Rules;

namespace Tuppets.Villagers;

/// <summary>The phases of a villager's life. Each begins at an age that the server sets, in seconds.</summary>
public static class LifePhase
{
    public const uint CHILD = 1;
    public const uint TEEN = 2;
    public const uint ADULT = 3;
    public const uint ELDER = 4;

    public static uint GetLastPhase() => ELDER;

    public static uint GetStartAge(uint lifePhase) => lifePhase is >= CHILD and <= ELDER
        ? (uint)Math.Max(0, Const.Get(FormattableString.Invariant($"employee_life_phase_{lifePhase}_start")))
        : throw new ArgumentOutOfRangeException(nameof(lifePhase), lifePhase, "Last life phase is " + ELDER);

    /// <summary>0 for an age before the first one.</summary>
    public static uint GetLifePhase(ulong age) => (uint)Renewal.LifePhase(age, [GetStartAge(CHILD), GetStartAge(TEEN), GetStartAge(ADULT), GetStartAge(ELDER)]);
}

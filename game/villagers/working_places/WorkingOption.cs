using Tuppets.App;
using Tuppets.Rules;

namespace Tuppets.Villagers;

/// <summary>What an option's number means is told by the game's constants. Without an option nothing changes.</summary>
public class WorkingOption : IWorkingOption
{
    public int Option { get; init; }

    public float ResultFactor { get; init; }

    public int Duration { get; init; }

    public int Premuim { get; set; }

    public static float GetDurationFactor(int? option) => Factor(option, "duration");

    /// <summary>On the yield, and with it on wear and experience.</summary>
    public static float GetFactor(int? option) => Factor(option, "amount");

    public static float GetManaFactor(int? option) => Factor(option, "mana");

    public static bool HasPremium(int? option) => option is { } number && Const.Has(PremiumKey(number));

    public static int GetPremium(int? option) => HasPremium(option) ? (int)Const.Get(PremiumKey(option!.Value)) : 0;

    public static int GetDuration(int duration, int? option) => Work.Length(duration, GetDurationFactor(option));

    /// <param name="duration">Seconds of the plain job.</param>
    /// <param name="options">How many there are.</param>
    public static IEnumerable<IWorkingOption> CreateOptions(int duration, int options) =>
    [
        .. Enumerable.Range(1, options).Select(number => new WorkingOption
        {
            Option = number,
            ResultFactor = GetFactor(number),
            Duration = GetDuration(duration, number),
            Premuim = GetPremium(number),
        }),
    ];

    /// <summary>Names the constant, and the price in the shop.</summary>
    public static string PremiumKey(int option) => $"working_option_{option}_premium";

    private static float Factor(int? option, string of) => option is { } number ? Const.Get($"working_option_{number}_{of}_factor") : 1;
}

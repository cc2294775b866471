using Tuppets.Server.Calls;

namespace Tuppets.Server.WorkingPlaces;

/// <summary>Ways to do a job: longer for more, or quicker for a crystal. Without a choice nothing changes.</summary>
public static class WorkingOption
{
    public static float DurationFactor(Call call, int? option) => Factor(call, option, "duration");

    public static float AmountFactor(Call call, int? option) => Factor(call, option, "amount");

    public static float EnergyFactor(Call call, int? option) => Factor(call, option, "mana");

    private static float Factor(Call call, int? option, string of) =>
        option is { } number ? call.Tables.Constant($"working_option_{number}_{of}_factor") : 1;
}

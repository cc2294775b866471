using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Calls;

/// <summary>Whether something has had its time.</summary>
public static class Due
{
    // The game starts a clock when the player acts, the server when the batch arrives: seconds later, and more when it was sent again.
    public const int Tolerance = 60;

    // When all but one of the workers leave, what is left of the work takes that many times longer, and so does the delay.
    private const int MostWorkers = 4;

    public static void Check(Call call, JToken? completionTime)
    {
        if (completionTime is not { Type: JTokenType.Integer })
            throw new Refusal("it has not begun");
        if ((long)completionTime > call.Now + (Tolerance * MostWorkers))
            throw new Refusal($"it takes {(long)completionTime - call.Now} more seconds");
    }

    /// <summary>Seconds that are left, at least, by the clock of the game; none when it hasn't begun.</summary>
    public static long? Rest(Call call, JToken? completionTime) =>
        completionTime is { Type: JTokenType.Integer } ? Math.Max(0, (long)completionTime - call.Now - Tolerance) : null;
}

using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Keeps one broken record from taking the whole park along.</summary>
internal static class Guard
{
    /// <param name="what">For the log.</param>
    /// <returns>False when it failed.</returns>
    public static bool Run(string what, Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception fault)
        {
            Logger.Log($"[Park]Left out {what}: {fault.GetType().Name}: {fault.Message}", LogLevel.Error);
            return false;
        }
    }
}

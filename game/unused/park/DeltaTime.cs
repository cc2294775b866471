using Engine;

namespace Tuppets.Park;

/// <summary>A moment on the device's local clock, for countdowns.</summary>
public class DeltaTime(int seconds)
{
    public DateTime DateTime { get; private set; } = World.Current.Time.DeviceLocal.AddSeconds(seconds);

    private TimeSpan Remaining => DateTime - World.Current.Time.DeviceLocal;

    public void Add(TimeSpan duration) => DateTime += duration;

    public void Subtract(TimeSpan duration) => DateTime -= duration;

    /// <summary>Below zero once the moment has passed.</summary>
    public int GetRemainingSeconds() => (int)Remaining.TotalSeconds;

    public int ToInt() => GetRemainingSeconds();

    public string GetRemainingTimeString()
    {
        var rest = Remaining;
        if (rest <= TimeSpan.Zero)
            return "00:00";
        return rest.TotalHours >= 1
            ? $"{(int)rest.TotalHours:00}:{rest.Minutes:00}:{rest.Seconds:00}"
            : $"{rest.Minutes:00}:{rest.Seconds:00}";
    }
}

namespace Engine;

/// <summary>The time of a world. Scaled time stands still while the scale is 0; real time goes on.</summary>
public sealed class Clock
{
    public const float FixedDelta = 1 / 60f;

    private readonly Func<DateTime> _deviceTime;
    private readonly DateTime _start;

    internal Clock(Func<DateTime>? deviceTime)
    {
        // Without a device clock of its own a world moves the day by its frames alone.
        _start = new DateTime(2026, 6, 1, 9, 0, 0, DateTimeKind.Utc);
        _deviceTime = deviceTime ?? (() => _start.AddSeconds(RealNow));
    }

    public float Scale { get; set; } = 1;

    /// <summary>Scaled seconds of this frame.</summary>
    public float Delta { get; private set; }

    public float RealDelta { get; private set; }

    /// <summary>Scaled seconds since the start.</summary>
    public double Now { get; private set; }

    public double RealNow { get; private set; }

    public long FrameCount { get; private set; }

    /// <summary>The device's clock, which the player can set to anything.</summary>
    public DateTime DeviceUtc => _deviceTime() + DeviceOffset;

    public DateTime DeviceLocal => DeviceUtc.ToLocalTime();

    /// <summary>Moves the device's clock, for tests and tools.</summary>
    public TimeSpan DeviceOffset { get; set; }

    internal void Advance(float seconds)
    {
        FrameCount++;
        RealDelta = seconds;
        RealNow += seconds;
        Delta = seconds * Scale;
        Now += Delta;
    }
}

using System.IO;
using System.Threading;
using Engine;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Server.Storage;

namespace Tuppets.Tools;

// The clock of game and server, and all waiting.
public sealed partial class PlayedGame
{
    public const float FrameSeconds = 1 / 30f;

    private const float LongFrameSeconds = 0.2f;
    private const float GameTickSeconds = 3.2f;
    private const int UsualLeaps = 8;
    private const int LongestLeapMinutes = 12 * 60;

    private long _ticks = FirstMorning.Ticks;
    private DateTime? _unsavedSince;
    private TimeSpan _longestUnsaved;

    /// <summary>A new park begins on a Monday at nine.</summary>
    public static DateTime FirstMorning { get; } = new(2025, 3, 3, 9, 0, 0, DateTimeKind.Utc);

    public DateTime Now => new(Volatile.Read(ref _ticks), DateTimeKind.Utc);

    /// <summary>How far the machine's clock is ahead of the time that has really passed.</summary>
    public TimeSpan ClockError { get; set; }

    /// <summary>Of the park, also of one that was kept.</summary>
    public TimeSpan Age => Now - FirstMorning;

    /// <summary>By the shared clock, with all that was skipped.</summary>
    public TimeSpan Passed { get; private set; }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Frame(FrameSeconds);
    }

    /// <summary>Plays so many seconds frame by frame.</summary>
    public void Wait(float seconds) => Step((int)MathF.Ceiling((seconds / FrameSeconds) - 0.01f));

    /// <summary>Plays so many seconds in long frames, which is cheaper.</summary>
    public void Hurry(double seconds, float frameSeconds = LongFrameSeconds) => Hurry(Now.AddSeconds(seconds), frameSeconds);

    /// <summary>Plays on until the condition holds, at most so many seconds of the game's time.</summary>
    public void Until(string what, Func<bool> condition, float seconds = 120)
    {
        if (!Within(seconds, condition))
            throw Failure($"Waited {seconds} seconds in vain: {what}.");
    }

    public void UntilRunning() => Until("all services are ready", () => IsRunning);

    /// <summary>
    /// Lets time pass while the game runs, and one tick of the game more, so that what is due by then has happened. The clock leaps
    /// by whole minutes, as it does for a window without the focus, and a few seconds are played after each leap.
    /// </summary>
    public void Skip(TimeSpan time)
    {
        var (start, minutes) = (Now, (long)time.TotalMinutes);
        var leaps = Math.Min(minutes, Math.Max(UsualLeaps, (minutes / LongestLeapMinutes) + 1));
        for (var leap = 1; leap <= leaps; leap++)
        {
            Save();
            Advance(start.AddMinutes(minutes * leap / leaps) - Now);
            if (World.Time.Scale > 0)
                Get<ParkSimulator>().RefreshMainParkSimulation();
            Hurry(Now.AddSeconds(GameTickSeconds));
        }
        Save();
        Hurry((start + time).AddSeconds(GameTickSeconds));
    }

    /// <summary>The window is without the focus for a while.</summary>
    public void LookAway(TimeSpan time)
    {
        World.SetFocused(true);
        World.SetFocused(false);
        Step(3);
        Advance(time);
        World.SetFocused(true);
        Step(3);
    }

    internal bool Within(float seconds, Func<bool> condition)
    {
        for (var end = Now.AddSeconds(seconds); !condition(); Step())
        {
            if (Now >= end)
                return false;
        }
        return true;
    }

    private void Hurry(DateTime end, float frameSeconds = LongFrameSeconds)
    {
        while (Now < end)
            Frame(frameSeconds);
    }

    private void Frame(float seconds)
    {
        Advance(TimeSpan.FromSeconds(seconds));
        if (Window is null)
            World.Step(seconds);
        else if (seconds > FrameSeconds || (!IsWatched && IsRunning && !World.System<Screen>().IsCovered))
            Window.StepUndrawn(seconds);
        else
            Window.Step(seconds);
        _unsavedSince = IsRunning && !Core.ServiceLocator.Get<IBatchManager>().LazyBatch.IsEmpty ? _unsavedSince ?? Now : null;
        if (Now - _unsavedSince is { } unsaved && unsaved > _longestUnsaved)
            _longestUnsaved = unsaved;
        CheckFaults();
    }

    private void Advance(TimeSpan time)
    {
        if (time <= TimeSpan.Zero)
            return;
        var day = Now.Date;
        Interlocked.Add(ref _ticks, time.Ticks);
        Passed += time;
        if (Now.Date != day && _world != null)
            WithholdGift();
    }

    // Parks that have been played before go on from where they are.
    private void SetClock()
    {
        var parks = Path.Combine(Folder, "parks.db");
        if (_settings.OtherServer is not null)
            _ticks = DateTime.UtcNow.Ticks;
        else if (File.Exists(parks))
        {
            using var database = new Database(parks);
            // They may come from a machine with another clock.
            database.Run("UPDATE clock SET ahead = 0");
            _ticks = Math.Max(_ticks, DateTime.UnixEpoch.AddSeconds(database.Number("SELECT last FROM clock") ?? 0).AddMinutes(1).Ticks);
        }
    }

    private void WithholdGift()
    {
        if (_settings.HasGifts || _server is null)
            return;
        Server.Change(PlayerId, player => player.Notes("gifts")["day"] = player.Call.Now / TimeSpan.SecondsPerDay);
    }
}

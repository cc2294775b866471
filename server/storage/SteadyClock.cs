using System.Globalization;
using System.Threading;

namespace Tuppets.Server.Storage;

/// <summary>
/// The time of the parks. It goes on as the machine's clock does, and never back. When that clock steps ahead, the player has been
/// away or it was changed, and nothing tells which but where it stood before:
/// <list type="bullet">
/// <item>Set back by no more than a recent step ahead, it had been ahead and is right again. All that follows counts.</item>
/// <item>Set back further, it is behind. The step that makes up for it counts only by what is beyond.</item>
/// <item>Every other step ahead is time away.</item>
/// </list>
/// </summary>
public sealed class SteadyClock
{
    private static readonly TimeSpan Recent = TimeSpan.FromDays(30);

    // By so much it may have been wrong before.
    private static readonly TimeSpan Little = TimeSpan.FromHours(1);

    // Shorter ones always count, unless they make up for all that the clock is behind.
    private static readonly TimeSpan LongAway = TimeSpan.FromDays(3);

    private readonly Lock _one = new();
    private readonly Func<DateTimeOffset> _machine;
    private DateTimeOffset _last;

    // Before the machine's clock.
    private TimeSpan _ahead;

    // By which the machine's clock was set back and may yet be put right.
    private TimeSpan _behind;

    // The longest recent step ahead, and when it was.
    private TimeSpan _step;
    private DateTimeOffset _stepped;

    public SteadyClock(Database database, Func<DateTimeOffset> machine)
    {
        _machine = machine;
        var kept = database.Rows("SELECT last, ahead, behind, step, stepped FROM clock")[0].Select(column => long.Parse(column!, CultureInfo.InvariantCulture)).ToArray();
        (_last, _stepped) = (DateTimeOffset.FromUnixTimeSeconds(kept[0]), DateTimeOffset.FromUnixTimeSeconds(kept[4]));
        (_ahead, _behind, _step) = (TimeSpan.FromSeconds(kept[1]), TimeSpan.FromSeconds(kept[2]), TimeSpan.FromSeconds(kept[3]));
    }

    public DateTimeOffset Read()
    {
        lock (_one)
        {
            var time = _machine();
            // Nobody has ever played here.
            if (_last == DateTimeOffset.UnixEpoch)
                _last = time;
            if (_last - _stepped > Recent)
                _step = TimeSpan.Zero;
            var passed = time - (_last - _ahead);
            if (passed >= TimeSpan.Zero)
                _last += StepAhead(passed);
            else if (-passed <= _step)
                _step += passed;
            else
                _behind -= passed;
            _ahead = _last - time;
            return _last;
        }
    }

    /// <summary>Belongs to every transaction that writes: what it has written must not lie in the future after the next start.</summary>
    public void Keep(Database database)
    {
        lock (_one)
        {
            database.Run("UPDATE clock SET last = $1, ahead = $2, behind = $3, step = $4, stepped = $5",
                _last.ToUnixTimeSeconds(), (long)_ahead.TotalSeconds, (long)_behind.TotalSeconds, (long)_step.TotalSeconds, _stepped.ToUnixTimeSeconds());
        }
    }

    private TimeSpan StepAhead(TimeSpan passed)
    {
        if (_behind > TimeSpan.Zero && MakesUpFor(passed) is { } missing)
        {
            passed = passed > missing ? passed - missing : TimeSpan.Zero;
            _behind = _step = TimeSpan.Zero;
        }
        if (passed >= _step)
            (_step, _stepped) = (passed, _last + passed);
        return passed;
    }

    private TimeSpan? MakesUpFor(TimeSpan step)
    {
        if (step >= _behind - (_behind < Little * 8 ? _behind / 8 : Little))
            return _behind;
        // It had been ahead before it was behind.
        return step > LongAway && step >= _behind - _step ? _behind - _step : null;
    }
}

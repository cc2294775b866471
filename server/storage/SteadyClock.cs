using System.Threading;

namespace Tuppets.Server.Storage;

/// <summary>
/// The time of the parks. It goes on when the machine's clock is set back; otherwise work that was done would take
/// hours again, and nothing would grow until the clock has caught up.
/// </summary>
public sealed class SteadyClock
{
    // More than that hasn't passed between two readings, or makes no difference to a park: the machine's clock was put right.
    private static readonly TimeSpan LongestPause = TimeSpan.FromDays(1);

    private readonly Lock _one = new();
    private readonly Func<DateTimeOffset> _machine;
    private DateTimeOffset _last;
    private TimeSpan _ahead;
    private long _kept;

    public SteadyClock(Database database, Func<DateTimeOffset> machine)
    {
        _machine = machine;
        _kept = database.Number("SELECT ahead FROM clock") ?? 0;
        _ahead = TimeSpan.FromSeconds(_kept);
        _last = DateTimeOffset.FromUnixTimeSeconds(
            database.Number("SELECT max(json_extract(text, '$.last_sim_update')) FROM documents WHERE kind = 'park'") ?? 0);
    }

    public DateTimeOffset Read()
    {
        lock (_one)
        {
            var time = _machine();
            if (time >= _last)
                _ahead = TimeSpan.Zero;
            else if (time + _ahead - _last is var passed && (passed < TimeSpan.Zero || passed > LongestPause))
                _ahead = _last - time;
            return _last = time + _ahead;
        }
    }

    /// <summary>Keeps how far the machine's clock is behind, so that the time until the next start counts in full.</summary>
    public void Keep(Database database)
    {
        if ((long)_ahead.TotalSeconds is var ahead && ahead != _kept)
            database.Run("UPDATE clock SET ahead = $1", _kept = ahead);
    }
}

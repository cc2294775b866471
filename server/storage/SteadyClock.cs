using System.Threading;

namespace Tuppets.Server.Storage;

/// <summary>
/// The time of the parks. It goes on when the machine's clock is set back; otherwise work that was done would take
/// hours again, and nothing would grow until the clock has caught up.
/// </summary>
public sealed class SteadyClock
{
    // Longer ones may also mean that the machine's clock was changed.
    private static readonly TimeSpan LongPause = TimeSpan.FromDays(1);

    private readonly Lock _one = new();
    private readonly Func<DateTimeOffset> _machine;
    private DateTimeOffset _last;
    private TimeSpan _ahead;
    private (long Ahead, long Reached) _kept;

    // What the machine's clock showed before it was changed. When it is put right after it was behind, the time up to there has passed already.
    private DateTimeOffset _reached;

    public SteadyClock(Database database, Func<DateTimeOffset> machine)
    {
        _machine = machine;
        _kept = (database.Number("SELECT ahead FROM clock") ?? 0, database.Number("SELECT reached FROM clock") ?? 0);
        _ahead = TimeSpan.FromSeconds(_kept.Ahead);
        _reached = DateTimeOffset.FromUnixTimeSeconds(_kept.Reached);
        _last = DateTimeOffset.FromUnixTimeSeconds(
            database.Number("SELECT max(json_extract(text, '$.last_sim_update')) FROM documents WHERE kind = 'park'") ?? 0);
    }

    public DateTimeOffset Read()
    {
        lock (_one)
        {
            var (time, before) = (_machine(), _last - _ahead);
            var passed = time - before;
            if (passed > LongPause || (passed < TimeSpan.Zero && _ahead > TimeSpan.Zero))
            {
                _reached = before > _reached ? before : _reached;
                passed = time - _reached;
            }
            _ahead = time >= _last ? TimeSpan.Zero : _last - time + (passed > TimeSpan.Zero ? passed : TimeSpan.Zero);
            return _last = time + _ahead;
        }
    }

    /// <summary>Keeps how far the machine's clock is behind, so that the time until the next start counts in full.</summary>
    public void Keep(Database database)
    {
        var now = ((long)_ahead.TotalSeconds, _reached.ToUnixTimeSeconds());
        if (now != _kept)
            database.Run("UPDATE clock SET ahead = $1, reached = $2", (_kept = now).Ahead, _kept.Reached);
    }
}

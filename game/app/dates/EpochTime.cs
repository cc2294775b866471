using System.Collections;
using Engine;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>
/// A moment on the device's clock. Times of the server are moved by the difference of the clocks when they are read,
/// so all of them can be compared. Whoever holds one sees it change.
/// </summary>
public class EpochTime
{
    private const float TweenedShare = 0.12f;

    private DateTime _time;

    /// <param name="epochTime">Unix seconds.</param>
    /// <param name="withTimeDiff">True for a time of the server's clock.</param>
    public EpochTime(long epochTime, bool withTimeDiff)
    {
        _time = DateUtils.FromUnixTime(epochTime);
        if (withTimeDiff)
            _time += ServiceLocator.Get<IUserManager>().ClientServerTimeDiff;
    }

    /// <summary>Whether a time is being moved by <see cref="TweenTo"/>, so that panels follow it every frame.</summary>
    public static bool EpochTimeTweening { get; set; }

    public DateTime DateTime => _time;

    public static double operator -(EpochTime time1, EpochTime time2) => (time1._time - time2._time).TotalSeconds;

    public static EpochTime NOW() => FromDelta(0);

    public static EpochTime FromDelta(long deltaSeconds) => new((DateUtils.GetTime() / 1000) + deltaSeconds, false);

    public long ToLong() => DateUtils.ToUnixTime(_time);

    public void Add(TimeSpan value) => _time += value;

    public void Subtract(TimeSpan value) => _time -= value;

    public long GetRemainingSeconds() => Math.Max(0, DateUtils.GetRemainingSeconds(_time));

    /// <summary>Lets this time glide back to an earlier one over some frames.</summary>
    public void TweenTo(EpochTime toTime)
    {
        EpochTimeTweening = true;
        ServiceLocator.Get<ICoroutineStarter>().StartCoroutine(Tween(toTime));
    }

    private IEnumerator Tween(EpochTime toTime)
    {
        for (var rest = ToLong() - toTime.ToLong(); rest > 0; rest = ToLong() - toTime.ToLong())
        {
            Subtract(TimeSpan.FromMilliseconds(Math.Round(rest * TweenedShare * 1000.0)));
            yield return Wait.EndOfFrame;
        }
        EpochTimeTweening = false;
    }
}

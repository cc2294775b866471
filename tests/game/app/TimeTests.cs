/*
 * Checks how times are shown, read from JSON and moved between the server's clock and the
 * device's. The session is needed even where a test does not mention it by name, since EpochTime
 * takes the clock difference from the registered user manager and its glide advances with the
 * session's world. EpochTimeTweening is static and so shared by all times.
 */
using System.Globalization;

namespace Tuppets.App.Tests;

public sealed class TimeTests : IDisposable
{
    private readonly Session _session = new();

    public void Dispose() => _session.Dispose();

    /// <summary>
    /// Seconds are rounded up, so 42.3 gives 43. Without forceSec only the larger units appear:
    /// 3660 is "1h 01m". 171060 seconds are one day and about 23.5 hours, which are shown rounded
    /// as 24.
    /// </summary>
    [Theory]
    [InlineData(0, false, "0 s")]
    [InlineData(42.3f, false, "43s")]
    [InlineData(65, false, "1m 05s")]
    [InlineData(3600, false, "1h")]
    [InlineData(3600, true, "1h 00m 00s")]
    [InlineData(3660, false, "1h 01m")]
    [InlineData(90000, false, "1d 1h")]
    [InlineData(90061, true, "1d 1h 1m 1s")]
    [InlineData(171060, false, "1d 24h")]
    public void Durations_are_short(float seconds, bool forceSec, string expected) => Assert.Equal(expected, DateUtils.timeSpanString(seconds, forceSec));

    /// <summary>
    /// 3725.2 is rounded up to 3726, which is 1 h, 2 min and 6 s. Hours are not turned into days,
    /// so they may need three digits.
    /// </summary>
    [Theory]
    [InlineData(0, "00:00:00")]
    [InlineData(3725.2f, "01:02:06")]
    [InlineData(360000, "100:00:00")]
    public void Clocks_have_two_digits(float seconds, string expected) => Assert.Equal(expected, DateUtils.timeString(seconds));

    [Fact]
    public void Times_of_the_server_are_moved_to_the_devices_clock()
    {
        _session.ClientServerTimeDiff = TimeSpan.FromSeconds(30);
        // With true the value counts as server time and gains the 30 seconds of difference; with
        // false it stays as given.
        Assert.Equal(1030, new EpochTime(1000, true).ToLong());
        Assert.Equal(1000, new EpochTime(1000, false).ToLong());
        // A time long past has 0 seconds remaining, not a negative number, whereas the plain
        // difference below may be negative.
        Assert.Equal(0, new EpochTime(1000, false).GetRemainingSeconds());
        Assert.Equal(90, EpochTime.FromDelta(90).GetRemainingSeconds());
        Assert.Equal(-5, EpochTime.NOW() - EpochTime.FromDelta(5));
    }

    [Theory]
    [InlineData("1000", 1030L)]
    [InlineData("\"1000\"", 1030L)]
    [InlineData("1000.4", 1030L)]
    [InlineData("\"soon\"", null)]
    [InlineData("null", null)]
    public void Times_are_read_from_numbers_and_texts(string value, long? expected)
    {
        _session.ClientServerTimeDiff = TimeSpan.FromSeconds(30);
        var job = new GameJsonConverter().DeserializeObject<Job>($$"""{"end":{{value}},"begin":{{value}}}""")!;
        Assert.Equal(expected, job.end?.ToLong());
        // The DateTime is not moved by the clock difference: 1000 stays 1000 seconds after the
        // epoch while the EpochTime becomes 1030. With a fraction the EpochTime drops it and the
        // DateTime stays at its default. Unreadable values leave both unset without an error.
        Assert.Equal(value.Contains('.') || expected == null ? default : DateTime.UnixEpoch.AddSeconds(1000), job.begin);
    }

    [Fact]
    public void A_time_glides_to_an_earlier_one()
    {
        var time = EpochTime.FromDelta(100);
        var target = EpochTime.NOW();
        time.TweenTo(target);
        // No frame has run yet, but the distance has already shrunk from 100 to 88. The 3 is the
        // number of decimals compared.
        Assert.Equal(88, time - target, 3);
        Assert.True(EpochTime.EpochTimeTweening);
        // At most 100 frames, a little over 3 seconds, so a glide that does not finish fails below
        // instead of hanging.
        for (var i = 0; i < 100 && EpochTime.EpochTimeTweening; i++)
            _session.World.Step(1 / 30f);
        Assert.Equal(0, time.ToLong() - target.ToLong());

        // Only an earlier target is glided to; for a later one the flag stays off.
        target.TweenTo(EpochTime.FromDelta(100));
        Assert.False(EpochTime.EpochTimeTweening);
    }

    [Fact]
    public void Dates_follow_a_pattern_in_the_players_language()
    {
        // Kept to be put back at the end, since the culture would otherwise stay German for
        // whatever runs next in this context.
        var before = CultureInfo.CurrentUICulture;
        CultureInfo.CurrentUICulture = new CultureInfo("de-DE");
        Assert.Equal("5. Mai 2026", DateUtils.formatDate(new DateTime(2026, 5, 5), "d. MMMM yyyy"));
        // .NET reads a lone "d" as the short date pattern, but here it has to mean the day alone.
        Assert.Equal("5", DateUtils.formatDate(new DateTime(2026, 5, 5), "d"));
        CultureInfo.CurrentUICulture = before;
    }

    public sealed class Job
    {
        public EpochTime? end;
        public DateTime begin;
    }
}

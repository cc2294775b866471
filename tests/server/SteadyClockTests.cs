using System.IO;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Tests;

public sealed class SteadyClockTests : IDisposable
{
    private static readonly DateTimeOffset _start = DateTimeOffset.FromUnixTimeSeconds(1_700_000_000);

    private readonly string _folder = Directory.CreateTempSubdirectory("parks").FullName;

    private string Parks => Path.Combine(_folder, "parks.db");

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>Hours that the machine's clock shows at one visit after the other, and those that the park must have reached.</summary>
    public static TheoryData<double[], double[]> Visits => new()
    {
        // Always right.
        { [0, 8, 8.5, 34, 82, 802], [0, 8, 8.5, 34, 82, 802] },
        // Ahead for an evening.
        { [0, 10, 740, 742, 22, 70, 118], [0, 10, 740, 742, 742, 790, 838] },
        // A day ahead for an evening.
        { [0, 10, 42, 44, 20, 68], [0, 10, 42, 44, 44, 92] },
        // Two hours ahead for an evening.
        { [0, 10, 22, 20, 68], [0, 10, 22, 22, 70] },
        // Ahead for two weeks.
        { [0, 720, 744, 768, 900, 1056, 336, 384], [0, 720, 744, 768, 900, 1056, 1056, 1104] },
        // Ahead, further ahead, then right.
        { [0, 10, 370, 730, 10, 58, 106], [0, 10, 370, 730, 730, 778, 826] },
        // Two days ahead for ten days.
        { [0, 10, 68, 90, 112, 134, 156, 178, 200, 222, 244, 266, 288, 250, 298], [0, 10, 68, 90, 112, 134, 156, 178, 200, 222, 244, 266, 288, 288, 336] },
        // Put right in two steps.
        { [0, 10, 730, 370, 10, 58], [0, 10, 730, 730, 730, 778] },
        // Behind for an evening.
        { [0, 10, 20, -220, -217, 23, 71], [0, 10, 20, 20, 23, 23, 71] },
        // Behind, right after a day away.
        { [0, 10, 20, -220, 44], [0, 10, 20, 20, 44] },
        // Behind, then further behind.
        { [0, 10, 20, -220, -460, 20, 68], [0, 10, 20, 20, 20, 20, 68] },
        // Behind from now on.
        { [0, 10, 20, -220, -172, -124, -110], [0, 10, 20, 20, 68, 116, 130] },
        // At its beginning after each start.
        { [0, 10, -90000, 20, -90000, 30], [0, 10, 10, 20, 20, 30] },
        // A little ahead, far behind, then right.
        { [0, 10, 10.2, -230, 10, 58], [0, 10, 10.2, 10.2, 10.2, 58.2] },
        // Far ahead, far behind, then right.
        { [0, 240, -120, 1, -120, 2, 50], [0, 240, 240, 241, 241, 242, 290] },
        // Back and forth by a little.
        { [0, 10, 9.9, 10, 9.9, 10, 58], [0, 10, 10, 10.1, 10.1, 10.2, 58.2] },
        // Set back at once.
        { [0, -2, -1, 4, 3], [0, 0, 1, 4, 4] },
    };

    [Theory]
    [MemberData(nameof(Visits))]
    public void Time_away_counts_and_none_passes_twice_however_the_machines_clock_is_changed(double[] machine, double[] park)
    {
        // Once with the game running all the time, once with a kill after each visit.
        var shown = 0.0;
        using (var database = ParksFile.Open(Path.Combine(_folder, "running.db"), Assert.Fail))
        {
            var running = new SteadyClock(database, () => _start.AddHours(shown));
            Assert.Equal(park, machine.Select(hours =>
            {
                shown = hours;
                return Reached(running);
            }));
        }
        Assert.Equal(park, machine.Select(hours =>
        {
            using var database = ParksFile.Open(Parks, Assert.Fail);
            var started = new SteadyClock(database, () => _start.AddHours(hours));
            var reached = Reached(started);
            started.Keep(database);
            return reached;
        }));
    }

    [Theory]
    [InlineData("ahead INTEGER NOT NULL", "0")]
    [InlineData("ahead INTEGER NOT NULL, reached INTEGER NOT NULL DEFAULT 0", "0, 0")]
    public void A_clock_kept_by_an_older_version_goes_on(string columns, string none)
    {
        using (var old = ParksFile.Open(Parks, Assert.Fail))
        {
            // The machine's clock was thirty days ahead and is right again.
            old.Run($"DROP TABLE clock; CREATE TABLE clock ({columns}); INSERT INTO clock VALUES ({none}); UPDATE clock SET ahead = 720 * 3600; PRAGMA user_version = {(none == "0" ? 5 : 6)}");
            old.Run("INSERT INTO players VALUES ('p', 1, 'Ooma', NULL, 0)");
            old.Run("INSERT INTO documents VALUES (1, 'p', 'park', '', json_object('last_sim_update', $1))", _start.AddHours(720).ToUnixTimeSeconds());
        }
        using var database = ParksFile.Open(Parks, Assert.Fail);
        Assert.Equal(768, Reached(new SteadyClock(database, () => _start.AddHours(48))));
    }

    // It is read with every frame.
    private static double Reached(SteadyClock clock) => Math.Round((Enumerable.Range(0, 3).Select(_ => clock.Read()).Last() - _start).TotalHours, 1);
}

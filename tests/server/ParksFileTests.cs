using System.IO;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Tests;

public sealed class ParksFileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("parks").FullName;
    private readonly List<string> _told = [];

    private string Parks => Path.Combine(_folder, "parks.db");

    public void Dispose() => Directory.Delete(_folder, true);

    [Theory]
    [InlineData("no database")]
    [InlineData("cut off")]
    [InlineData("empty")]
    [InlineData("wiped page")]
    [InlineData("broken record")]
    public void A_damaged_file_is_set_aside_and_its_copy_steps_in(string damage)
    {
        Play("INSERT INTO players VALUES ('p', 1, 'Ooma', NULL, 0); INSERT INTO documents VALUES (1, 'p', 'park', '', '{}')");
        Play(damage == "broken record" ? "UPDATE documents SET text = '{\"a'" : "SELECT 1");
        var bytes = File.ReadAllBytes(Parks);
        bytes = damage switch
        {
            "no database" => [.. "<html>"u8, .. bytes],
            "cut off" => bytes[..5000],
            "empty" => [],
            "wiped page" => [.. bytes[..4096], .. new byte[4096], .. bytes[8192..]],
            _ => bytes,
        };
        File.WriteAllBytes(Parks, bytes);

        using var database = ParksFile.Open(Parks, _told.Add);
        Assert.Equal("Ooma{}", database.Text("SELECT name || text FROM players, documents"));
        Assert.Contains("parks.db.damaged-1", Assert.Single(_told));
        Assert.Equal(bytes, File.ReadAllBytes(Parks + ".damaged-1"));
    }

    [Fact]
    public void The_copy_steps_in_for_a_file_that_is_gone()
    {
        Play("INSERT INTO players VALUES ('p', 1, 'Ooma', NULL, 0)");
        Play("SELECT 1");
        File.Delete(Parks);
        using var database = ParksFile.Open(Parks, _told.Add);
        Assert.Equal("Ooma", database.Text("SELECT name FROM players"));
        Assert.Single(_told);
    }

    [Fact]
    public void A_file_that_is_of_no_use_is_named_and_left_as_it_is()
    {
        File.WriteAllText(Parks, new string('x', 5000));
        Assert.Contains(Parks, Assert.Throws<StorageFault>(() => Play("SELECT 1")).Message);
        Assert.Equal(5000, new FileInfo(Parks).Length);

        File.Delete(Parks);
        Play("PRAGMA user_version = 999");
        Assert.Contains("newer version", Assert.Throws<StorageFault>(() => Play("SELECT 1")).Message);

        File.Delete(Parks);
        Directory.CreateDirectory(Parks);
        Assert.Contains(Parks, Assert.Throws<StorageFault>(() => Play("SELECT 1")).Message);
    }

    [Fact]
    public void Time_goes_on_when_the_machines_clock_is_set_back_also_while_nobody_plays()
    {
        var time = DateTimeOffset.FromUnixTimeSeconds(1_700_000_000);
        Play($"INSERT INTO players VALUES ('p', 1, 'Ooma', NULL, 0); INSERT INTO documents VALUES (1, 'p', 'park', '', '{{\"last_sim_update\": {time.ToUnixTimeSeconds()}}}')");
        Assert.Equal(time.AddHours(1), Read(1));
        Assert.Equal([time, time.AddHours(1)], new[] { Read(-2), Read(-1) });
        Assert.Equal(time.AddHours(5), Read(5));
        Assert.Equal(time.AddHours(4), Read(4));

        DateTimeOffset Read(int hours)
        {
            using var database = ParksFile.Open(Parks, _told.Add);
            var clock = new SteadyClock(database, () => time.AddHours(hours));
            var now = clock.Read();
            clock.Keep(database);
            return now;
        }
    }

    private void Play(string sql)
    {
        using var database = ParksFile.Open(Parks, _told.Add);
        database.Run(sql);
    }
}

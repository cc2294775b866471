using System.IO;
using Microsoft.Data.Sqlite;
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
    public void A_session_of_an_older_file_stays_open_and_can_no_longer_be_read_from_it()
    {
        Play("SELECT 1");
        using (var old = new SqliteConnection("Pooling=false;Data Source=" + Parks))
        {
            old.Open();
            using var command = old.CreateCommand();
            command.CommandText = """
                ALTER TABLE replies ADD COLUMN new_session TEXT; ALTER TABLE clock DROP COLUMN reached; PRAGMA user_version = 4;
                INSERT INTO players VALUES ('p', 1, 'Ooma', NULL, 0); INSERT INTO sessions VALUES ('5e551017', 'p', 1, NULL);
                INSERT INTO replies VALUES ('5e551017', 7, hex('b'), 'done', NULL), ('5e551017', 6, hex('a'), '1', '5e551017')
                """;
            command.ExecuteNonQuery();
        }
        using (var database = ParksFile.Open(Parks, _told.Add))
        {
            Assert.Equal("p", new Sessions(database).PlayerOf("5e551017"));
            Assert.Equal(1, database.Number("SELECT count(*) FROM replies WHERE session = hash('5e551017')"));
            Assert.Equal(0, database.Number("SELECT count(*) FROM sessions WHERE id = '5e551017'"));
        }
        if (!OperatingSystem.IsWindows())
            Assert.Equal((UnixFileMode.UserRead | UnixFileMode.UserWrite, UnixFileMode.UserRead | UnixFileMode.UserWrite), (File.GetUnixFileMode(Parks), File.GetUnixFileMode(Parks + ".copy")));
    }

    [Fact]
    public void The_copy_holds_what_was_played_until_the_end()
    {
        ParksFile.Close(Played("INSERT INTO players VALUES ('p', 1, 'Ooma', NULL, 0)"), Parks);
        File.WriteAllText(Parks, "damaged");
        using var database = ParksFile.Open(Parks, _told.Add);
        Assert.Equal("Ooma", database.Text("SELECT name FROM players"));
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

    // Hours that the machine's clock shows at one start after the other, and those that the park must have reached.
    [Theory]
    [InlineData(new[] { 1, -1, 0, 5, 4 }, new[] { 1, 1, 2, 5, 5 })]
    [InlineData(new[] { 0, 240, -120, 1, -120, 2, 50 }, new[] { 0, 240, 240, 241, 241, 242, 290 })]
    [InlineData(new[] { 0, -900, -890, -900, -890 }, new[] { 0, 0, 10, 10, 20 })]
    public void Time_goes_on_when_the_machines_clock_is_changed_and_only_by_what_has_passed(int[] machine, int[] park)
    {
        var time = DateTimeOffset.FromUnixTimeSeconds(1_700_000_000);
        Play("INSERT INTO players VALUES ('p', 1, 'Ooma', NULL, 0); INSERT INTO documents VALUES (1, 'p', 'park', '', '{\"last_sim_update\": 0}')");
        Assert.Equal(park, machine.Select(Read));

        int Read(int hours)
        {
            using var database = ParksFile.Open(Parks, _told.Add);
            var clock = new SteadyClock(database, () => time.AddHours(hours));
            var now = clock.Read();
            database.Run("UPDATE documents SET text = json_set(text, '$.last_sim_update', $1)", now.ToUnixTimeSeconds());
            clock.Keep(database);
            return (int)(now - time).TotalHours;
        }
    }

    private void Play(string sql) => Played(sql).Dispose();

    private Database Played(string sql)
    {
        var database = ParksFile.Open(Parks, _told.Add);
        database.Run(sql);
        return database;
    }
}

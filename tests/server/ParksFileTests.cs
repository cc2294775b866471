/*
 * Checks what happens when the database file is opened: a damaged or missing file is replaced by
 * its copy, an older one is brought up to date, and one that cannot be used is reported and left
 * alone. Each test has its own folder, and _told gathers the messages that ParksFile gives. Play
 * opens the file, runs some SQL and disposes of the database; a second Play therefore stands for a
 * restart.
 */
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
        // Opening the file again brings the rows of the first Play into the copy. The broken text
        // is written after that opening and must not reach the copy.
        Play(damage == "broken record" ? "UPDATE documents SET text = '{\"a'" : "SELECT 1");
        var bytes = File.ReadAllBytes(Parks);
        // The damage goes from obvious to hidden: a foreign start, a file ending inside its second
        // page, no bytes at all, a second page of zeros behind an intact header, and a sound
        // database whose JSON text breaks off.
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
        // The damaged file is kept byte for byte, so nothing in it is lost by stepping over to the
        // copy.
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
        // Without pooling the connection lets go of the file when disposed, before ParksFile opens
        // it.
        using (var old = new SqliteConnection("Pooling=false;Data Source=" + Parks))
        {
            old.Open();
            using var command = old.CreateCommand();
            // Turns the fresh file back into the shape of version 4, then adds a session and two
            // replies under the plain session id.
            command.CommandText = """
                ALTER TABLE replies ADD COLUMN new_session TEXT; DROP TABLE clock; CREATE TABLE clock (ahead INTEGER NOT NULL); INSERT INTO clock VALUES (0); PRAGMA user_version = 4;
                INSERT INTO players VALUES ('p', 1, 'Ooma', NULL, 0); INSERT INTO sessions VALUES ('5e551017', 'p', 1, NULL);
                INSERT INTO replies VALUES ('5e551017', 7, hex('b'), 'done', NULL), ('5e551017', 6, hex('a'), '1', '5e551017')
                """;
            command.ExecuteNonQuery();
        }
        using (var database = ParksFile.Open(Parks, _told.Add))
        {
            // The client still shows its plain id, while the table now holds only a hash of it. Of
            // the two replies one is left under that hash.
            Assert.Equal("p", new Sessions(database).PlayerOf("5e551017"));
            Assert.Equal(1, database.Number("SELECT count(*) FROM replies WHERE session = hash('5e551017')"));
            Assert.Equal(0, database.Number("SELECT count(*) FROM sessions WHERE id = '5e551017'"));
        }
        // Both files may be read and written by their owner alone; the copy holds the same data.
        if (!OperatingSystem.IsWindows())
            Assert.Equal((UnixFileMode.UserRead | UnixFileMode.UserWrite, UnixFileMode.UserRead | UnixFileMode.UserWrite), (File.GetUnixFileMode(Parks), File.GetUnixFileMode(Parks + ".copy")));
    }

    [Fact]
    public void The_copy_holds_what_was_played_until_the_end()
    {
        // Close, unlike Dispose in Play, is what the test relies on to bring the last changes into
        // the copy, as the file is not opened again before it is damaged.
        ParksFile.Close(Played("INSERT INTO players VALUES ('p', 1, 'Ooma', NULL, 0)"), Parks);
        File.WriteAllText(Parks, "damaged");
        using var database = ParksFile.Open(Parks, _told.Add);
        Assert.Equal("Ooma", database.Text("SELECT name FROM players"));
    }

    [Fact]
    public void A_file_that_is_of_no_use_is_named_and_left_as_it_is()
    {
        // Nothing has been opened in this folder yet, so there is no copy to step in.
        File.WriteAllText(Parks, new string('x', 5000));
        Assert.Contains(Parks, Assert.Throws<StorageFault>(() => Play("SELECT 1")).Message);
        Assert.Equal(5000, new FileInfo(Parks).Length);

        File.Delete(Parks);
        // The version is changed after the opening, so only the next Play meets it.
        Play("PRAGMA user_version = 999");
        Assert.Contains("newer version", Assert.Throws<StorageFault>(() => Play("SELECT 1")).Message);

        File.Delete(Parks);
        Directory.CreateDirectory(Parks);
        Assert.Contains(Parks, Assert.Throws<StorageFault>(() => Play("SELECT 1")).Message);
    }

    private void Play(string sql) => Played(sql).Dispose();

    /// <summary>
    /// The database is handed over open, and the caller has to close or dispose of it.
    /// </summary>
    private Database Played(string sql)
    {
        var database = ParksFile.Open(Parks, _told.Add);
        database.Run(sql);
        return database;
    }
}

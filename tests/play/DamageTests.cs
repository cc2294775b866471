/*
 * Starts the game on a machine whose files are damaged or whose clock is wrong and checks that the
 * park stays as it was. Both tests start the same player again after the change, so the new start
 * has to cope with what it finds. The wood shows whether progress was kept, and the recorded
 * requests show how much time away the client reports.
 */
using System.IO;
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Tests.Play;

/// <summary>The player's own machine is not in order.</summary>
public sealed class DamageTests : IDisposable
{
    private readonly BadLineGame _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Damaged_caches_and_preferences_cost_a_download_and_nothing_else()
    {
        _player.Start();
        // Four kinds of damage, one after the other on the same player: cut in half, zeros of the
        // same length, valid JSON without content, and an empty file.
        foreach (var damage in new Func<byte[], byte[]>[] { bytes => bytes[..(bytes.Length / 2)], bytes => new byte[bytes.Length], _ => "{}"u8.ToArray(), _ => [] })
        {
            // Closed first, so that the running game does not write over the damage.
            _player.Game.Close();
            var files = Directory.GetFiles(_player.Game.DataFolder, "*", SearchOption.AllDirectories).Where(IsReplaceable).ToArray();
            // Makes sure that there is something to damage; with no files the test would prove
            // nothing.
            Assert.True(files.Length > 8, string.Join('\n', files));
            foreach (var file in files)
                File.WriteAllBytes(file, damage(File.ReadAllBytes(file)));
            _player.Start();
            Assert.Null(_player.Game.Popup);
            // Getting the key itself back would mean that the texts were not loaded again.
            Assert.NotEqual("popup_quit_application_title", Loca.Get("popup_quit_application_title"));
            Assert.Equal(BadLineGame.FirstWood, _player.Wood);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_clock_that_is_a_day_off_moves_no_time_in_the_park(int days)
    {
        _player.Start();
        // Forgets the first start, so that the request found below comes from the start with the
        // wrong clock.
        _player.Line.Requests.Clear();
        _player.Start(TimeSpan.FromDays(days));
        Assert.Equal(days, ServiceLocator.Get<IUserManager>().ClientServerTimeDiff.TotalDays, 0.001);
        _player.Game.Until("the time away is told", () => _player.Line.Requests.Any(request => request.Contains("absent_seconds")));
        var simulated = _player.Line.Requests.First(request => request.Contains("absent_seconds"));
        // The request's JSON begins at the first brace; the path picks the command in the first
        // parameter that has absent_seconds.
        var command = JObject.Parse(simulated[simulated.IndexOf('{')..]).SelectToken("params[0][?(@.absent_seconds)]")!;
        // A clock a day ahead could turn into 86,400 seconds away. Only the moment between the two
        // starts may be reported.
        Assert.InRange((int)command["absent_seconds"]!, 0, 60);

        // Saving has to work with the wrong clock too: after the next start exactly one wood is
        // gone.
        _player.ThrowLogAway();
        _player.Batch.Execute();
        _player.Game.Until("it is saved", () => _player.Batch.IsEmpty);
        _player.Start();
        Assert.Equal(BadLineGame.FirstWood - 1, _player.Wood);
    }

    // The rest tells who the player is, or is the server's.
    private static bool IsReplaceable(string file) => Path.GetFileName(file) is not ("secrets" or "secrets.key" or "device" or "parks.db" or "parks.db-wal" or "parks.db-shm");
}

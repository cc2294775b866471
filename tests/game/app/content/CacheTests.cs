/*
 * Checks the two caches that keep content between runs of the game: SerializeCache for objects
 * with a checksum and XmlCache for texts with an expiry date. Each test has its own temporary data
 * folder and a clock it can move through _now. Opening a second cache on the same folder plays the
 * next run, because the new object has to get its content from disk.
 */
using System.IO;
using Engine;
using Modules.Cache;
using Newtonsoft.Json;
using Orvane.Cache;
using Tuppets.Core;

namespace Tuppets.App.Tests;

public sealed class CacheTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("caches").FullName;
    private readonly Session _session;
    private DateTime _now = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The clock is passed as a function, so a later change of _now reaches the running session.
    /// </summary>
    public CacheTests() => _session = new Session(new WorldSettings { DataFolder = _folder, DeviceTime = () => _now });

    public void Dispose()
    {
        // The session is closed before its data folder is deleted.
        _session.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void A_record_outlives_the_run_unless_it_was_damaged()
    {
        var cache = new SerializeCache<List<string>>("names");
        Assert.Null(cache.GetChecksum("all"));
        cache.Write("all", ["Ann", "Bo"], "c1");
        Assert.Equal("c1", new SerializeCache<List<string>>("names").GetChecksum("all"));
        Assert.Equal(["Ann", "Bo"], new SerializeCache<List<string>>("names").Read("all")!.Data);

        var file = Path.Combine(_folder, "names_all");
        var bytes = File.ReadAllBytes(file);
        // Flips a single bit near the end of the file; that is enough for the record to be refused
        // and its file deleted.
        bytes[^10] ^= 1;
        File.WriteAllBytes(file, bytes);
        var damaged = new SerializeCache<List<string>>("names");
        Assert.Null(damaged.GetChecksum("all"));
        Assert.False(damaged.HasData("all"));
        Assert.False(File.Exists(file));
    }

    [Fact]
    public void A_later_version_reads_what_an_earlier_one_did_not_know()
    {
        var call = new DunmarJsonCall<Reply>(new BaseService(_session.Gateway, "huts"), "getHuts");
        // Reply has no Colour, yet the colour must be there later. That works because Reply is
        // IKeptAsSent: the cache can store the server's own text from SentText, and LaterReply is
        // then read from that text.
        call.Call(reply => new SerializeCache<Reply>("huts").Write("all", reply, "c1"), null);
        _session.Answer("""{"result":{"count":3,"colour":"red"}}""");
        var kept = new SerializeCache<LaterReply>("huts").Read("all")!.Data;
        Assert.Equal((3, "red"), (kept.Count, kept.Colour));
    }

    [Fact]
    public void Texts_stay_until_they_are_cleaned_up_after_their_time()
    {
        var cache = Open();
        cache.AddToCache("http://a", "one", "05/02/2026 00:00:00");
        // The second text for the same address does not replace the first, so "one" and its expiry
        // date stay.
        cache.AddToCache("http://a", "two", null);
        cache.AddToCache("http://b", "three", null);
        // Now it is May 4, past the expiry on May 2. The text is still handed out, because only
        // CleanUpCache removes it.
        _now = _now.AddDays(3);
        Assert.True(Open().TryGetCachedEntity("http://a", out var text));
        Assert.Equal("one", text);

        Open().CleanUpCache();
        cache = Open();
        Assert.False(cache.HasCached("http://a"));
        Assert.True(cache.HasCached("http://b"));
        Assert.Equal(2, Directory.GetFiles(cache.PathToCache()).Length);
    }

    [Fact]
    public void An_index_from_elsewhere_leads_to_no_other_file()
    {
        var cache = Open();
        var secret = Path.Combine(_folder, "secret");
        File.WriteAllText(secret, "mine");
        Directory.CreateDirectory(cache.PathToCache());
        // The entry names a file outside the cache folder and expired in 2020. So it tests both
        // ways out: reading must not return that file, and cleaning up must not delete it.
        File.WriteAllText(
            cache.PathToCache() + "cache.json",
            """{"CachedFiles":[{"Obj":{"ExpireDate":"01/01/2020 00:00:00","FileName":"../../../secret","Url":"http://a"},"Key":"http://a"}]}""");
        cache = Open();
        Assert.False(cache.TryGetCachedEntity("http://a", out _));
        cache.CleanUpCache();
        Assert.True(File.Exists(secret));
    }

    private class Reply : IKeptAsSent
    {
        public int Count { get; set; }

        /// <summary>
        /// Left out of the JSON, so the sent text does not become part of itself.
        /// </summary>
        [JsonIgnore]
        public string? SentText { get; set; }
    }

    private sealed class LaterReply : Reply
    {
        public string? Colour { get; set; }
    }

    /// <summary>
    /// Makes a fresh component each time and loads it before use, so nothing is carried over in
    /// memory.
    /// </summary>
    private static XmlCache Open()
    {
        var cache = new SceneObject("cache").Add<XmlCache>();
        cache.LoadCache("TEST");
        return cache;
    }
}

/*
 * Checks how CachedLocalization loads its table in chunks, keeps it on the device, replaces
 * parameters and fills labels. The tests answer each request by hand and read the next one with
 * Sent, whose parameters show the chunk size, the offset, the known checksum and the language. A
 * temporary folder outlives the Session, so Restart can play a second start of the game on the
 * same stored files.
 */
using System.IO;
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Ui;

namespace Tuppets.App.Tests;

public sealed class LocalizationTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("texts").FullName;
    private Session _session;
    private CachedLocalization _texts;

    /// <summary>
    /// Start uses _folder, which is already set because field initializers run before the
    /// constructor's body.
    /// </summary>
    public LocalizationTests() => (_session, _texts) = Start();

    public void Dispose()
    {
        // The session works in this folder, so it ends before the folder is deleted.
        _session.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void All_chunks_are_read_and_waiting_labels_are_filled()
    {
        var shown = "";
        var intros = 0;
        _ = _session.Bus.Subscribe<ShowIntroMessage>(_ => intros++);
        _texts.GetStringLazyInit(text => shown = text, "k1", null);
        Assert.Equal("k1", _texts.GetString("k1"));
        _texts.Initialize();
        Assert.Equal("""[1000,0,null,"EN"]""", Sent());
        // A full chunk of 1000 makes the loader ask again from offset 1000. Its texts can be read
        // at once, but the waiting callback is served only when the loading has ended, here by an
        // empty chunk.
        _session.Answer(Chunk(0, 1000, "one"));
        Assert.Equal(("text 1", "", false), (_texts.GetString("k1"), shown, _texts.IsInitialized));

        Assert.Equal("""[1000,1000,null,"EN"]""", Sent());
        _session.Answer("""{"result":{"Loca":[],"Checksum":"two"}}""");
        Assert.Equal(("text 1", 1, true), (shown, intros, _texts.IsInitialized));
        Assert.Empty(_session.Transport.Sent);
    }

    [Fact]
    public void Texts_that_have_not_changed_are_read_from_the_device()
    {
        _texts.Initialize();
        // Three texts are fewer than the 1000 asked for, so this single answer completes the
        // table.
        _session.Answer(Chunk(0, 3, "one"));
        Restart();
        _texts.Initialize();
        Assert.Equal("""[1000,0,"one","EN"]""", Sent());
        _session.Answer("""{"result":{"checksum_matches":true}}""");
        Assert.Equal("text 2", _texts.GetString("k2"));

        Restart();
        // With a damaged file the checksum may not be sent, or the server could answer that
        // nothing has changed while there is nothing usable to read. The request therefore goes
        // out with null.
        File.WriteAllText(Path.Combine(_folder, "localization_1000_0"), "half a fi");
        _texts.Initialize();
        Assert.Equal("""[1000,0,null,"EN"]""", Sent());
    }

    [Fact]
    public void A_missing_text_is_fetched_once_the_table_is_there()
    {
        _texts.Initialize();
        // While the table is still loading, an unknown key does not cause a request of its own.
        _texts.GetString("late");
        Assert.Single(_session.Transport.Sent);
        _session.Answer("""{"result":{"Loca":{"empty_count":"7","greet":"Hi $user,\\nyou have [n]$n"},"Checksum":"c"}}""");
        Assert.False(_texts.HasKey("empty_count"));
        // Parameters come as pairs of name and value, and both [n] and $n are replaced, which
        // gives "22". A backslash followed by n in the text becomes a line break. Names without a
        // value stay in the text as they are.
        Assert.Equal("Hi Ann,\nyou have 22", _texts.GetString("greet", ["user", "Ann", "n", "2"]));
        Assert.Equal("Hi Ann,\nyou have [n]$n", _texts.GetString("greet", new Dictionary<string, string> { ["user"] = "Ann" }));
        Assert.Equal("Hi $user,\nyou have [n]$n", _texts.GetString("greet", ["user"]));

        // The key itself is returned for now, and the request for the single text goes out
        // alongside.
        Assert.Equal("late", _texts.GetString("late"));
        Assert.Equal("""["late","EN"]""", Sent());
        _session.Answer("""{"result":{"hash":"late","value":"better"}}""");
        Assert.Equal("better", _texts.GetString("late"));
    }

    [Fact]
    public void A_label_keeps_its_key()
    {
        _session.Services.RegisterInstance<ILocalization>(null, _texts);
        _texts.Initialize();
        _session.Answer("""{"result":{"Loca":{"greet":"Hi $user"},"Checksum":"c"}}""");
        var thing = new SceneObject("label");
        // The object stays inactive until the key and the parameter are in place, so that the
        // first translation already finds both.
        thing.SetActive(false);
        var label = thing.Add<Label>();
        label.Text = "greet";
        var localized = thing.Add<LocalizedLabel>();
        localized.Parameters.Add(new LocaParameter("user", "Ann"));
        thing.SetActive(true);
        Assert.Equal("Hi Ann", label.Text);
        localized.Parameters[0].defaultValue = "Bo";
        // The label now shows "Hi Ann", which is no key. The second translation only works because
        // "greet" was remembered.
        localized.RefreshTranslation();
        Assert.Equal("Hi Bo", label.Text);
    }

    private static string Chunk(int from, int count, string checksum)
    {
        var texts = new JObject(Enumerable.Range(from, count).Select(i => new JProperty("k" + i, "text " + i)));
        return new JObject { ["result"] = new JObject { ["Loca"] = texts, ["Checksum"] = checksum, ["checksum_matches"] = false } }.ToString();
    }

    private (Session Session, CachedLocalization Texts) Start()
    {
        var session = new Session(new WorldSettings { DataFolder = _folder });
        session.World.System<Device>().Language = "English";
        return (session, new CachedLocalization(new UtilService(session.Gateway), session.Bus));
    }

    private void Restart()
    {
        _session.Dispose();
        (_session, _texts) = Start();
    }

    private string Sent() => JObject.Parse(_session.Transport.Sent[0].postData!)["params"]!.ToString(Newtonsoft.Json.Formatting.None);
}

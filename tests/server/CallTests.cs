/*
 * Checks how the server treats calls as such: refusals within a batch, repeated requests, error
 * codes, texts in parts and content files. The tests share the fixture's server, so each uses a
 * client of its own, and the disk test starts a separate server because its limit would hit the
 * others. GameClient carries the session from call to call; the file requests use a bare
 * HttpClient.
 */
using System.IO;
using System.Net;
using System.Net.Http;
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Tests;

public sealed class CallTests(RunningServer server) : IClassFixture<RunningServer>
{
    [Fact]
    public void A_refusal_undoes_only_itself_and_keeps_its_place()
    {
        using var client = server.LogIn();
        var name = "Una " + client.Device[..8];
        // The middle three fail for different reasons: an unknown command, an unknown notification
        // and a missing new_name. The rename before them must last and the call after them must
        // still run.
        var results = client.Batch(
            new { command_name = "changeUserName", new_name = name },
            new { command_name = "danceOnTheMoon" },
            new { command_name = "setNotificationFetched", notification_id = "none" },
            new { command_name = "changeUserName" },
            new { command_name = "getNotifications" });
        Assert.Equal([true, false, false, false, true], results.Select(result => (bool)result["success"]!));
        Assert.Equal("getNotifications", (string?)results[4]["action"]);
        Assert.Equal(JTokenType.Array, results[4]["data"]!.Type);
        Assert.Equal(name, (string?)client.Call("user", "getUser")["login"]);
        Assert.Contains(server.Log, line => line.Contains("danceOnTheMoon was refused: there is no such command"));
    }

    [Fact]
    public void A_full_disk_is_told_and_forgotten_when_there_is_room_again()
    {
        using var alone = new RunningServer();
        using var client = alone.LogIn();
        // SQLite raises a max_page_count below the present size to that size, so 1 means that the
        // file cannot grow. The login that follows brings an unknown key, so a new player would
        // have to be stored.
        Limit("1");
        Assert.Contains("no room left", client.Post(client.Body("user", "loginAction", client.Device + client.Device, new { platform = "Linux" })));
        Limit("1000000");
        Assert.Equal(1, (int)client.LogIn());

        // The limit belongs to a connection and is not saved in the file, so it must be set on the
        // one that the server itself uses.
        void Limit(string pages) => alone.Host.Change((string)client.Call("user", "getUser")["_id"]!, player => player.Call.Database.Run("PRAGMA max_page_count = " + pages));
    }

    [Fact]
    public void A_repeated_request_hears_the_first_answer()
    {
        using var client = server.LogIn();
        var name = "Rep " + client.Device[..8];
        var body = client.Body("commands", "executeBatch", new[] { new { command_name = "changeUserName", new_name = name } }, "batch_lazy");
        var first = client.Post(body);
        Assert.Contains("\"success\":true", first);
        // If the first body ran again, the exclamation mark would be gone. The name read below
        // shows that only the stored answer was sent.
        client.Command(new { command_name = "changeUserName", new_name = name + "!" });
        Assert.Equal(first, client.Post(body));
        Assert.Equal(name + "!", (string?)client.Call("user", "getUser")["login"]);

        // A login whose answer got lost is repeated in the old session and leads into one that is open.
        var (old, login) = (client.Session, client.Body("user", "loginAction", client.Device, new { platform = "Linux" }));
        client.Post(login);
        // Post has already taken over the new session; going back plays a client that never got
        // the answer.
        client.Session = old;
        client.Post(login);
        Assert.Equal(name + "!", (string?)client.Call("user", "getUser")["login"]);
    }

    /// <summary>
    /// -32601 means that the source has no such method, as with getUser under util; -32602 means
    /// unusable parameters or a body that cannot be parsed. Post demands an HTTP success status, so
    /// the failure has to be told in the JSON.
    /// </summary>
    [Theory]
    [InlineData("{\"source\":\"user\",\"method\":\"fly\",\"params\":[],\"id\":1}", -32601)]
    [InlineData("{\"source\":\"util\",\"method\":\"getUser\",\"params\":[],\"id\":1}", -32601)]
    [InlineData("{\"source\":\"user\",\"method\":\"loginAction\",\"params\":[[]],\"id\":1}", -32602)]
    [InlineData("{\"source\":\"util\",\"method\":\"getLocalization\",\"params\":[\"a\"],\"id\":1}", -32602)]
    [InlineData("[1,", -32602)]
    [InlineData("", -32602)]
    public void What_makes_no_sense_is_a_failed_result(string body, int code)
    {
        using var client = new GameClient(server.Host.Endpoint);
        Assert.Equal(code, (int)JObject.Parse(client.Post(body))["error"]!["code"]!);
    }

    [Fact]
    public void Texts_come_in_parts_and_stay_home_when_nothing_changed()
    {
        using var client = new GameClient(server.Host.Endpoint);
        var seen = new HashSet<string>();
        JToken part;
        // The number of texts seen is the next offset: 2500 texts would be fetched from 0, 1000
        // and 2000, and the last part with its 500 ends the loop.
        do
        {
            part = client.Call("util", "getLocalizationPart", 1000, seen.Count, null, "EN");
            seen.UnionWith(((JObject)part["loca"]!).Properties().Select(text => text.Name));
        }
        while (((JObject)part["loca"]!).Count == 1000);
        Assert.Contains("alert_button_ok", seen);

        // Integer division leads back to the offset of the last part, 2500 / 1000 * 1000 = 2000,
        // to which the checksum belongs.
        var again = client.Call("util", "getLocalizationPart", 1000, seen.Count / 1000 * 1000, part["checksum"], "EN");
        Assert.True((bool)again["checksum_matches"]!);
        Assert.Null(again["loca"]);
        Assert.Equal("no_such_key", (string?)client.Call("util", "getLocalization", "no_such_key", "DE")["value"]);
        Assert.Equal(30, (int)client.Call("Util", "getGameConstantsTable")["batch_size"]!);
    }

    [Fact]
    public void Content_is_handed_out_and_nothing_beside_it()
    {
        Directory.CreateDirectory(Path.Combine(server.Content, "assets"));
        File.WriteAllText(Path.Combine(server.Content, "assets", "a b.xml"), "<a/>");
        File.WriteAllText(Path.Combine(server.Folder, "content-secret"), "no");
        using var client = new GameClient(server.Host.Endpoint);
        var place = client.Call("user", "getContentLocation", "1.0", "Linux");
        using var http = new HttpClient();
        HttpStatusCode Status(string path)
        {
            // Without this option Uri resolves the dots itself, and the server would never see
            // /../ in the path.
            var uri = new Uri(place["Host"] + path, new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true });
            using var request = new HttpRequestMessage(HttpMethod.Get, uri);
            using var response = http.Send(request);
            return response.StatusCode;
        }

        Assert.Equal(HttpStatusCode.OK, Status("/assets/a%20b.xml"));
        foreach (var path in new[] { "/none", "/assets", "/../parks.db", "/..%2fparks.db", "/%2e%2e/parks.db", "/..\\parks.db", "/assets/../../parks.db", "/../content-secret", "//etc/passwd" })
            Assert.Equal(HttpStatusCode.NotFound, Status(path));
    }
}

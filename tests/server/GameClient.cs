/*
 * Builds numbered JSON requests, posts them and unpacks the replies for the tests. Call expects
 * success and ErrorOf expects a failure; Batch and Command rest on Call. Post takes over the
 * session that a reply sets, so after a login all later calls run in the new session unless a test
 * sets Session itself.
 */
using System.Net.Http;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Tests;

/// <summary>Speaks to the server as the game does: numbered calls, the session in cookie and address.</summary>
public sealed class GameClient(string endpoint) : IDisposable
{
    private static readonly JObject Infos = new() { ["client_version"] = "1.0.0", ["platform"] = "Linux", ["language"] = "EN" };

    /// <summary>
    /// Cookies are off in the handler because Post writes the header itself; a test can then go
    /// back to an older session or drop it.
    /// </summary>
    private readonly HttpClient _http = new(new HttpClientHandler { UseCookies = false, AutomaticDecompression = System.Net.DecompressionMethods.GZip });
    private int _requests;

    public string? Session { get; set; }

    /// <summary>
    /// 64 random hex digits, so the first login of each client meets a server that does not know
    /// the device.
    /// </summary>
    public string Device { get; } = Guid.NewGuid().ToString("N") + Guid.NewGuid().ToString("N");

    public static GameClient LoggedIn(string endpoint)
    {
        var client = new GameClient(endpoint);
        Assert.Equal(1, (int)client.LogIn());
        return client;
    }

    public JToken LogIn() => Call("user", "loginAction", Device, Infos);

    public JToken LogIn(string method, params object[] keys) => Call("user", method, [.. keys, Infos]);

    /// <summary>The result of a call that must succeed.</summary>
    public JToken Call(string source, string method, params object?[] parameters)
    {
        var reply = JObject.Parse(Post(Body(source, method, parameters)));
        Assert.True(reply["error"]!.Type == JTokenType.Null, reply.ToString());
        return reply["result"]!;
    }

    public int ErrorOf(string source, string method, params object?[] parameters) =>
        (int)JObject.Parse(Post(Body(source, method, parameters)))["error"]!["code"]!;

    /// <summary>Sends commands as one batch and gives a result for each.</summary>
    public List<JObject> Batch(params object[] commands) =>
        Call("commands", "executeBatch", commands, "batch_lazy")["batch"]!.Cast<JObject>().ToList();

    /// <summary>Sends one command that must succeed and gives its data.</summary>
    public JToken? Command(object command)
    {
        var result = Batch(command).Single();
        Assert.True((bool)result["success"]!, "refused: " + JsonConvert.SerializeObject(command));
        return result["data"];
    }

    /// <summary>
    /// The number is drawn when the body is built, not when it is sent. Posting one body twice
    /// therefore repeats its number, which tests of repeated requests depend on.
    /// </summary>
    public string Body(string source, string method, params object?[] parameters) =>
        JsonConvert.SerializeObject(new { source, method, @params = parameters, id = ++_requests });

    public string Post(string body)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, Session == null ? endpoint : endpoint + "?PHPSESSID=" + Session);
        request.Content = new StringContent(body, Encoding.UTF8, "application/json");
        request.Headers.Add("Accept-Encoding", "gzip");
        if (Session != null)
            request.Headers.Add("Cookie", "PHPSESSID=" + Session + "; ");
        using var response = _http.Send(request);
        // A failed call must also arrive with a success status; anything else throws here before
        // the body is read.
        response.EnsureSuccessStatusCode();
        // From "PHPSESSID=abc; path=/" the split gives "PHPSESSID", "abc" and so on, and the
        // second piece is kept. Single throws if a reply sets more than one cookie.
        if (response.Headers.TryGetValues("Set-Cookie", out var cookies))
            Session = cookies.Single().Split('=', ';')[1];
        return response.Content.ReadAsStringAsync().GetAwaiter().GetResult();
    }

    public void Dispose() => _http.Dispose();
}

/*
 * Covers the ways to reach a player: by device, by name and password, and by portal account, along
 * with the sessions that logins open and end. The tests check a login by asking getUser which
 * player the session now belongs to. 1 is the answer to a login that worked; refusals of a login
 * are negative results of a successful call, while a bad session makes the call itself fail.
 * Portal speaks to a separate endpoint with a form instead of JSON.
 */
using System.Net.Http;
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Tests;

public sealed class LoginTests(RunningServer server) : IClassFixture<RunningServer>
{
    [Fact]
    public void A_device_comes_back_to_its_player_and_another_one_does_not()
    {
        using var client = server.LogIn();
        var first = client.Call("user", "getUser");
        var session = client.Session;
        Assert.Equal(1, (int)client.LogIn());
        // Each login opens a new session, even for the same device and player.
        Assert.NotEqual(session, client.Session);
        Assert.Equal((string?)first["_id"], (string?)client.Call("user", "getUser")["_id"]);

        using var other = server.LogIn();
        Assert.NotEqual((string?)first["_id"], (string?)other.Call("User", "getUser")["_id"]);
        Assert.NotEqual((string?)first["payment_id"], (string?)other.Call("user", "getUser")["payment_id"]);
    }

    [Fact]
    public void A_device_whose_identity_is_lost_or_unknown_gets_another_to_the_park_played_last()
    {
        // The replacement depends on which park was played last on the whole server, so players of
        // other tests would disturb the result.
        using var alone = new RunningServer();
        Assert.Null(alone.Host.ReplaceLostIdentity(""));
        using var client = alone.LogIn();
        // Other devices log in before and between the two spells of play. They must not be picked,
        // as only the client has played on after its login.
        alone.LogIn().Dispose();
        alone.Wait(100);
        client.Command(new { command_name = "updateParkSimulation", absent_seconds = 100 });
        alone.LogIn().Dispose();
        alone.Wait(100);
        client.Command(new { command_name = "updateParkSimulation", absent_seconds = 100 });
        var player = (string?)client.Call("user", "getUser")["_id"];
        // A device the server knows keeps its identity, so no replacement is offered.
        Assert.Null(alone.Host.ReplaceLostIdentity(client.Device));
        foreach (var lost in new[] { "", new string('f', 128) })
        {
            // The replacement is used as the login key in place of the device's own and must lead
            // to the same park both times.
            Assert.Equal(1, (int)client.LogIn("loginAction", alone.Host.ReplaceLostIdentity(lost)!));
            Assert.Equal(player, (string?)client.Call("user", "getUser")["_id"]);
        }
    }

    [Fact]
    public void A_login_ends_the_older_session_and_without_one_nothing_is_told()
    {
        using var client = server.LogIn();
        var old = client.Session;
        client.LogIn();
        client.Session = old;
        // -1 tells that a later login has ended this session; -2 below tells that the server knows
        // no such session or that none was sent.
        Assert.Equal(-1, client.ErrorOf("user", "getUser"));
        client.Session = "0123";
        Assert.Equal(-2, client.ErrorOf("commands", "executeBatch", Array.Empty<object>(), "batch_lazy"));
        client.Session = null;
        Assert.Equal(-2, client.ErrorOf("user", "getUser"));
    }

    [Fact]
    public void A_name_with_a_password_logs_in_from_elsewhere()
    {
        using var client = server.LogIn();
        var name = "Ugg " + client.Device[..8];
        // 1 means that the name is still free; once it is taken, another player gets -2, whatever
        // the case of its letters.
        Assert.Equal(1, (int)client.Call("user", "checkLoginExists", name));
        Assert.Equal(1, (int)client.Call("user", "setLoginPassword", name, ""));
        Assert.Equal(name, (string?)client.Call("user", "getUser")["login"]);
        Assert.Equal(1, (int)client.Call("user", "setLoginPassword", name, "fire 'n' stone"));
        // Must leave the password from the line before in force, since the login from the other
        // device below still uses it.
        Assert.Equal(1, (int)client.Call("user", "setLoginPassword", name, ""));

        using var other = server.LogIn();
        Assert.Equal(-2, (int)other.Call("user", "checkLoginExists", name.ToUpperInvariant()));
        Assert.Equal(-2, (int)other.Call("user", "setLoginPassword", name, "x"));
        // Every wrong pair gets the same -3, so the answer does not tell whether the name exists.
        foreach (var (tried, password) in new[] { (name, ""), (name, "fire"), ("nobody", "fire 'n' stone"), ("", "") })
            Assert.Equal(-3, (int)other.LogIn("validateLogin", tried, password, ""));
        // From here on both clients play the same player, and each login of one ends the session
        // of the other. That is why the loops below always log in anew.
        Assert.Equal(1, (int)other.LogIn("validateLogin", name, "fire 'n' stone", ""));

        // Another device may have stored any of the names that the player has had.
        Assert.True((bool)other.Command(new { command_name = "changeUserName", new_name = name + "2" })!["success"]!);
        Assert.Equal(1, (int)other.Call("user", "setLoginPassword", name + "3", ""));
        foreach (var kept in new[] { name, name + "2", name + "3" })
            Assert.Equal(1, (int)client.LogIn("validateLogin", kept, "fire 'n' stone", ""));
        // Logging in with an older name opens the park but does not bring that name back.
        Assert.Equal(name + "3", (string?)client.Call("user", "getUser")["login"]);

        // A new password is that of every name.
        Assert.Equal(1, (int)client.Call("user", "setLoginPassword", name + "4", "bone"));
        foreach (var kept in new[] { name, name + "2", name + "3", name + "4" })
            Assert.Equal((-3, 1), ((int)other.LogIn("validateLogin", kept, "fire 'n' stone", ""), (int)other.LogIn("validateLogin", kept, "bone", "")));
    }

    [Fact]
    public void A_portal_account_carries_the_player_to_another_device()
    {
        using var client = server.LogIn();
        var name = "Portal" + client.Device[..8];
        // Refused for its email. The same name is accepted right after, so the failed attempt has
        // not reserved it.
        Assert.Equal(13, (int)Portal("register", name, "pw", "nowhere")["code"]!);
        var registered = Portal("register", name, "pw", "a@b.c");
        Assert.Equal(1, (int)client.Call("user", "linkPortalAccount", registered["token"], registered["token_secret"]));
        var user = client.Call("user", "getUser");
        Assert.Equal(name, (string?)user["login"]);

        Assert.Equal(102, (int)Portal("login", name, "", "")["code"]!);
        Assert.Equal(12, (int)Portal("register", name, "pw", "a@b.c")["code"]!);
        var token = Portal("login", name, "pw", "");
        using var other = server.LogIn();
        // The account already belongs to the first player, so a second one cannot link it. Logging
        // in with the same token does work and moves this client to the first player.
        Assert.Equal(-5, (int)other.Call("user", "linkPortalAccount", token["token"], token["token_secret"]));
        // The token alone is not enough; its secret has to match too.
        Assert.Equal(-3, (int)other.LogIn("portalLogin", token["token"]!, "guess"));
        Assert.Equal(1, (int)other.LogIn("portalLogin", token["token"]!, token["token_secret"]!));
        Assert.Equal((string?)user["_id"], (string?)other.Call("user", "getUser")["_id"]);
    }

    [Fact]
    public void Only_the_right_hash_proves_a_version()
    {
        using var client = new GameClient(server.Host.Endpoint);
        var secret = new ServerSettings().VersionSecret;
        // The proof is the MD5 of version, platform and secret joined without separators, in
        // lower-case hex. The secret comes from the default settings, so the fixture's server has
        // to run with the same one.
        var hash = Convert.ToHexStringLower(CryptographicOperations.HashData(HashAlgorithmName.MD5, Encoding.ASCII.GetBytes("1.2.3Linux" + secret)));
        Assert.True((bool)client.Call("user", "validateVersion", hash, "1.2.3", "Linux"));
        // The hash was made for 1.2.3 and must not pass for another version.
        Assert.False((bool)client.Call("user", "validateVersion", hash, "1.2.4", "Linux"));
    }

    private JObject Portal(string action, string username, string password, string email)
    {
        using var http = new HttpClient();
        using var form = new FormUrlEncodedContent(new Dictionary<string, string>
        {
            ["action"] = action,
            ["username"] = username,
            ["password"] = password,
            ["email"] = email,
            ["key"] = new ServerSettings().PortalKey,
        });
        return JObject.Parse(http.PostAsync(server.Host.PortalEndpoint, form).GetAwaiter().GetResult().Content.ReadAsStringAsync().GetAwaiter().GetResult());
    }
}

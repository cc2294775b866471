/*
 * Answers a portal form with JSON: a token and its secret on success, otherwise an object with an
 * error code. The public Answer runs the private one through backend.Work. That one compares the
 * key before it looks at the action, then logs in or registers through PortalAccounts.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.User;

namespace Tuppets.Server.Portal;

/// <summary>Stands in for the publisher's portal: registers accounts, logs them in and gives out tokens for the game.</summary>
public sealed class PortalServer(Backend backend)
{
    private const int BadConsumerKey = 10;
    private const int InvalidName = 12;
    private const int InvalidEmail = 13;
    private const int InvalidPassword = 14;
    private const int Unknown = 15;
    private const int InvalidCredentials = 102;

    public string Answer(IReadOnlyDictionary<string, string> form) => Json.Write(backend.Work(call => Answer(call, form)));

    private static JObject Answer(Call call, IReadOnlyDictionary<string, string> form)
    {
        // A field that was left out reads as empty, so a missing action ends in Unknown.
        string Field(string name) => form.GetValueOrDefault(name, "");
        var (name, password, email) = (Field("username"), Field("password"), Field("email"));
        var accounts = new PortalAccounts(call);
        if (Field("key") != call.Settings.PortalKey)
            return Error(BadConsumerKey);

        switch (Field("action"))
        {
            case "login":
                return accounts.Fits(name, password) ? accounts.IssueToken(name) : Error(InvalidCredentials);
            case "register":
                // Name, email and password are checked in this order and the first failure is the
                // answer. A name already in use gets the same code as a malformed one.
                if (!Accounts.IsName(name) || accounts.Exists(name))
                    return Error(InvalidName);
                if (!Email.IsAddress(email))
                    return Error(InvalidEmail);
                if (password == "")
                    return Error(InvalidPassword);
                accounts.Register(name, email, password);
                // Registering also logs the account in, so no separate login has to follow.
                return accounts.IssueToken(name);
            default:
                return Error(Unknown);
        }
    }

    private static JObject Error(int code) => new() { ["code"] = code };
}

/*
 * Keeps the portal's accounts, their login tokens and the link from an account to its player in
 * the database. PortalServer registers or checks an account and then has a token issued; OfToken
 * turns the token and its secret back into the account's name for an hour.
 */
using System.Security.Cryptography;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.User;

namespace Tuppets.Server.Portal;

public sealed class PortalAccounts(Call call)
{
    private const int TokenSeconds = 60 * 60;

    public bool Exists(string name) => call.Database.Number("SELECT 1 FROM portal_accounts WHERE name = $1", name) != null;

    /// <summary>
    /// An unknown name yields no hash and so gives false, like a wrong password.
    /// </summary>
    public bool Fits(string name, string password) =>
        call.Database.Text("SELECT password FROM portal_accounts WHERE name = $1", name) is { } hash && Passwords.Fits(password, hash);

    public void Register(string name, string email, string password) => call.Database.Run(
        "INSERT INTO portal_accounts (name, email, password) VALUES ($1, $2, $3)", name, email, Passwords.Hash(password, call.Settings.PasswordRounds));

    public JObject IssueToken(string account)
    {
        var token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        var secret = RandomNumberGenerator.GetHexString(32, lowercase: true);
        // Each new token also clears out the expired ones, so the table needs no other cleaning
        // for age.
        call.Database.Run("DELETE FROM portal_tokens WHERE issued < $1", call.Now - TokenSeconds);
        // Only a hash of token followed by secret is stored, so OfToken has to join the two in the
        // same order.
        call.Database.Run("INSERT INTO portal_tokens VALUES ($1, $2, $3)", Passwords.HashToken(token + secret), account, call.Now);
        return new JObject { ["token"] = token, ["token_secret"] = secret };
    }

    /// <summary>
    /// A token issued at 1000 is still found at 4600 and no longer at 4601.
    /// </summary>
    public string? OfToken(string token, string secret) => call.Database.Text(
        "SELECT name FROM portal_tokens JOIN portal_accounts ON name = account WHERE token = $1 AND issued >= $2",
        Passwords.HashToken(token + secret), call.Now - TokenSeconds);

    public string? PlayerOf(string account) => call.Database.Text("SELECT player FROM portal_accounts WHERE name = $1", account);

    public void Link(string account, string player) =>
        call.Database.Run("UPDATE portal_accounts SET player = $2 WHERE name = $1", account, player);
}

namespace Tuppets.Rules;

public static class Email
{
    /// <summary>Only what no address can do without; whether it is one shows when something is sent there.</summary>
    public static bool IsAddress(string text) => text.IndexOf('@') is var at && at > 0 && at < text.Length - 1 && !text.Contains(' ');
}

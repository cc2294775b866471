namespace Tuppets.Server.Calls;

/// <summary>Ends a call with an error in its envelope, which ends the session of the game.</summary>
public sealed class CallFault(int code, string message) : Exception(message)
{
    public const int DuplicateLogin = -1;
    public const int NotLoggedIn = -2;
    public const int UnknownMethod = -32601;
    public const int WrongParameters = -32602;
    public const int Internal = -32603;

    public int Code { get; } = code;
}

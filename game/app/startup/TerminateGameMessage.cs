using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Ends the session: the player sees why, and the game loads anew.</summary>
public class TerminateGameMessage(object sender, TerminateError type, WebError? error = null) : MessageBase(sender)
{
    public TerminateError ErrorType { get; } = type;

    public WebError? Error { get; } = error;
}

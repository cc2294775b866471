/*
 * Gives TerminateGameMessage its ErrorType, so that the receiver can tell the causes apart.
 */
namespace Tuppets.App;

/// <summary>Why a session ends.</summary>
public enum TerminateError
{
    UncaughtException,
    CriticalCommunicationFault,
    CriticalCommunicationTimeout,
    ForceRestart,
    WrongCredentials,
    AbsentTimeExceeded,
    SteamClientNotRunning,
    AccountBanned,
}

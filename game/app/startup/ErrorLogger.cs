using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Tells the server of faults in the game, a few for each session.</summary>
public class ErrorLogger(ErrorLoggerService service)
{
    public const int LogTypeError = 0;
    public const int LogTypeLog = 3;

    private const int MaxErrors = 3;

    private int _loggedErrors;

    public void LogError(int type, string log)
    {
        if (_loggedErrors >= MaxErrors)
            return;
        _loggedErrors++;
        service.ThrowException(type, log);
    }

    /// <summary>Always sent: without its files the game can't be played.</summary>
    public void LogAssetLoadingError(string resourceName) => service.ThrowException(LogTypeLog, "failed to load asset: " + resourceName);

    public void ResetErrorCount() => _loggedErrors = 0;
}

public class ErrorLoggerService : BaseService
{
    private readonly DunmarJsonCall<object> _throwException;

    public ErrorLoggerService(IRemoteServices remoteServices) : base(remoteServices, "Util")
    {
        _throwException = new DunmarJsonCall<object>(this, "throwException");
    }

    public void ThrowException(int type, string log) => Send(_throwException, type, log);
}

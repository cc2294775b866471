namespace Tuppets.Core;

/// <summary>How a transfer ended. Only <see cref="Success"/> is told apart; the other names end up in the log.</summary>
public enum WebExceptionStatus
{
    Success,
    NameResolutionFailure,
    ConnectFailure,
    ReceiveFailure,
    SendFailure,
    PipelineFailure,
    RequestCanceled,
    ProtocolError,
    ConnectionClosed,
    TrustFailure,
    SecureChannelFailure,
    ServerProtocolViolation,
    KeepAliveFailure,
    Pending,
    Timeout,
    ProxyNameResolutionFailure,
    UnknownError,
    MessageLengthLimitExceeded,
    CacheEntryNotFound,
    RequestProhibitedByCachePolicy,
    RequestProhibitedByProxy,
}

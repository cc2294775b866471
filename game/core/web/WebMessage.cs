namespace Tuppets.Core;

/// <summary>One request to the server and, later, its outcome.</summary>
public class WebMessage
{
    private const string Hidden = "***";

    // Their parameters are passwords, login tokens or the identity that logs a device in.
    private static readonly HashSet<string> _secretMethods =
    [
        "validateLogin", "setLoginPassword", "portalLogin", "linkPortalAccount", "loginAction", "loginActionSteam", "loginWithSessionId",
        "changePassword", "changeEmail", "deleteAccount", "checkLogin",
    ];

    [ThreadStatic]
    private static int _lastRequestId;

    public object?[]? originalParameters;
    public WebMessagePostData? currentPostData;
    public string? postData;
    public string? url;
    public string? result;
    public string? error;
    public int requestId;
    public WebExceptionStatus status;
    public int tries;
    public string? contentType;
    public Dictionary<string, string> headers = [];

    /// <summary>Stands in the log for a body that is packed from several requests.</summary>
    public string? LogText { get; set; }

    /// <summary>The requests of a run are numbered from 1, whatever is reloaded in between.</summary>
    public static WebMessage CreateMessage() => new() { requestId = ++_lastRequestId };

    public void BuildPostData() => postData = RemoteServices.Converter.SerializeObject(currentPostData);

    /// <summary>The body without what nobody may read in a log.</summary>
    public string? GetLogText()
    {
        if (currentPostData is not { } data || !_secretMethods.Contains(data.method) || !data.source.Equals("user", StringComparison.OrdinalIgnoreCase))
            return LogText ?? postData;
        return RemoteServices.Converter.SerializeObject(new WebMessagePostData { source = data.source, method = data.method, @params = [Hidden], id = data.id });
    }

    public override string ToString() => "Url: " + url;
}

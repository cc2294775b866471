/*
 * Completes each message with address, credentials and headers and gives it to a
 * WebMessageManager, which sends it and remembers the waiting call. Replies come back through
 * TimedUpdate, so calls hear nothing until SetUpdater has added this object to a running updater.
 * Configure has to come before the first request, because QueueMessage copies Endpoint and
 * Credentials into the message.
 */
using System.Globalization;
using System.Net;
using System.Text;

namespace Tuppets.Core;

public class RemoteServices : IRemoteServices, IUpdatable, IConfigurable
{
    /// <summary>
    /// Each thread has its own converter, set by the RemoteServices last constructed there; on a
    /// thread without one the getter returns null.
    /// </summary>
    [ThreadStatic]
    private static IJsonConverter? _converter;

    public RemoteServices(IJsonConverter converter, IWebMessageQueue transport, IMessageBus bus)
    {
        Queue = new WebMessageManager(transport);
        Converter = converter;
        // After DropAll a late reply finds no call, and Dispatch ignores it.
        _ = bus.Subscribe<DeInitializeApplicationMessage>(_ => Queue.DropAll());
    }

    /// <summary>The converter of all calls and messages.</summary>
    public static IJsonConverter Converter
    {
        get => _converter!;
        set => _converter = value;
    }

    public WebMessageManager Queue { get; }

    public string Endpoint { get; set; } = "";

    public string Credentials { get; set; } = "";

    /// <summary>A responder for a <see cref="WebServer"/> that shows what it was asked.</summary>
    public static string SendResponse(HttpListenerRequest request)
    {
        var asked = request.RawUrl + string.Concat(request.QueryString.AllKeys.Select(key => key + ": " + request.QueryString[key]));
        return $"<HTML><BODY>My web page.<br>{WebUtility.HtmlEncode(asked)}</BODY></HTML>";
    }

    public void Configure(IConfig config)
    {
        Endpoint = config.GetValue("remote/endpoint") ?? "";
        Credentials = config.GetValue("remote/credentials") ?? throw new FormatException("The setting remote/credentials is missing.");
        // This counts every sending, the first included: 3 allows two repeats.
        Queue.MaxRetries = GetNumber("maxRetries");
        Queue.Timeout = GetNumber("timeout");
        Queue.MaxTimeout = GetNumber("maxTimeout");
        Logger.Log("[RPC:g]Endpoint set to " + Endpoint + " maxTimeouts: " + Queue.MaxRetries);

        // A missing setting fails to parse as well and throws the same exception.
        int GetNumber(string path) => int.TryParse(config.GetValue(path), CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"The setting {path} has to be a whole number.");
    }

    public void SetUpdater(IUpdater updater) => updater.AddUpdatable(this);

    public bool TimedUpdate(float dtime)
    {
        // Delivers one reply per frame at most; returning true keeps this object in the updater.
        Queue.Dispatch();
        return true;
    }

    public WebMessage CreateMessage() => WebMessage.CreateMessage();

    public void QueueMessage(IAsyncCall call, WebMessage message)
    {
        Logger.Log("[Remoting:m]Message " + message + " queued.");
        if (Credentials.Length > 0)
            message.headers["Authorization"] = "Basic " + Convert.ToBase64String(Encoding.UTF8.GetBytes(Credentials));
        // BaseService.Send and AsyncCall.Call run PrepareMessage before this, so the content type
        // and address set there are replaced.
        message.contentType = "application/x-www-form-urlencoded; charset=utf-8";
        message.url = Endpoint;
        message.headers["Accept-Encoding"] = "gzip";
        // GetLogText masks the parameters of login and account methods, which the raw body would
        // reveal.
        Logger.Log("[RPC:b]" + message.GetLogText());
        Queue.QueueMessage(call, message);
    }
}

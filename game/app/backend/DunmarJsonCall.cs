/*
 * Builds the request for one server method and turns the reply into a result or an error.
 * PrepareMessage fills the message before it is sent. HandleResult first lets PrehandleResult look
 * for a reported exception, then Read parses the reply and calls FireResult or FireError.
 * FireError and FireTimeout publish a TerminateGameMessage before they pass the error to the base
 * class.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>A method of the game's server. Whatever goes wrong with it ends the session, before its own handlers hear of it.</summary>
public class DunmarJsonCall<T> : AsyncCall<T>
{
    /// <summary>
    /// Longer replies are cut in the log only; parsing gets the whole text.
    /// </summary>
    private const int LoggedCharacters = 4000;

    public DunmarJsonCall(BaseService service, string method) : base(service, "")
    {
        Method = method;
        ContentType = "application/json; charset=utf-8";
    }

    public string Method { get; }

    public override void PrepareMessage(WebMessage message, params object?[] parameters)
    {
        message.contentType = ContentType;
        message.url = Service.BuildUrl(Url);
        message.originalParameters = parameters;
        // Has to be set before BuildPostData, which gets no arguments and works from the message.
        // A resend calls it again on the same message.
        message.currentPostData = buildPostData(message.requestId, parameters);
        message.BuildPostData();
    }

    public override void HandleResult(WebMessage message, string resultText)
    {
        Logger.Log("[RPC:y]" + (resultText?.Length > LoggedCharacters ? resultText[..LoggedCharacters] : resultText));
        try
        {
            if (PrehandleResult(resultText ?? ""))
                Read(resultText ?? "");
        }
        catch (Exception error) when (error is not NullReferenceException)
        {
            // Not only bad JSON ends here: what is thrown while FireResult runs is caught too, and
            // so ends the session.
            FireError(new WebError { message = error.GetFormatted() });
            Logger.Log($"[Error]Error while trying to handle result ({typeof(T).Name}):{error.Message}\r\n{error.StackTrace}\r\n", LogLevel.Error);
        }
    }

    public override void FireError(WebError error)
    {
        FireServerFault(error);
        base.FireError(error);
    }

    public override void FireTimeout(WebError error)
    {
        FireServerTimeout(error);
        // Goes to the base class directly, because this class's own FireError would publish a
        // second termination, as a fault.
        base.FireError(error);
    }

    /// <summary>Looks for an exception that the server reports inside the result.</summary>
    /// <returns>False when it asks for a restart and the reply is not to be used.</returns>
    public virtual bool PrehandleResult(string resultText)
    {
        // A cheap look at the text spares most replies a second parsing. The word may also stand
        // in ordinary data, so the parsed result decides below.
        if (!resultText.Contains("exception"))
            return true;
        // Read as a loose token, since a reported exception needn't have the shape of T.
        var response = RemoteServices.Converter.DeserializeObject<JsonRpcResponse<JToken>>(resultText);
        if ((response?.result as JObject)?["exception"] is not JObject exception)
            return true;
        if (exception.Value<bool?>("forceRestart") == true)
        {
            // The exception object itself is read as the error. FireError isn't called, so the
            // game ends without the call's error handlers being told.
            FireServerFault(RemoteServices.Converter.DeserializeObject<WebError>(exception.ToString())!);
            return false;
        }
        var text = Loca.Get("error_main_global_error_text") + ":\n" + exception.ToString(Formatting.Indented);
        Bus.Publish<ShowPopupMessage>(new ShowErrorMessage(this, text));
        // Without a forced restart the player sees the popup, and the reply is still read as
        // usual.
        return true;
    }

    public void FireServerFault(WebError error)
        => Bus.Publish(new TerminateGameMessage(this, TerminateError.CriticalCommunicationFault, error));

    public void FireServerTimeout(WebError error)
        => Bus.Publish(new TerminateGameMessage(this, TerminateError.CriticalCommunicationTimeout, error));

    public static WebError JsonRpcErrorToWebError(JsonRpcError error) => new() { message = error.message, data = error.data, code = error.code };

    public WebMessagePostData buildPostData(int requestId, object?[] parameters)
        => new() { source = Service.Name, method = Method, @params = parameters, id = requestId };

    private static IMessageBus Bus => ServiceLocator.Get<IMessageBus>();

    private void Read(string resultText)
    {
        Logger.ResetTime();
        var response = RemoteServices.Converter.DeserializeObject<JsonRpcResponse<T>>(resultText);
        Logger.TimeLog("Parsing of " + typeof(T).Name);
        // A reply that wants its raw text must have it before FireResult hands it on.
        if (response is { result: IKeptAsSent reply })
            reply.SentText = resultText;
        // An error in the reply wins over a result. With neither, FireResult gets the default of
        // T, which may be null.
        if (response == null)
            FireError(new WebError { message = "the response is empty, not deserializeable and/or wrong formatted:" + resultText });
        else if (response.error != null)
            FireError(JsonRpcErrorToWebError(response.error));
        else
            FireResult(response.result!);
        Logger.TimeLog("HandleResult for " + typeof(T).Name);
    }
}

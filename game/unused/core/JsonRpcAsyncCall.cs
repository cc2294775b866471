/*
 * Sends one method call as a JSON-RPC request and turns the reply into a result or an error.
 * PrepareMessage fills the web message with address, body and headers before it is sent.
 * HandleResult later parses the reply and fires one of the two outcomes inherited from AsyncCall.
 * JsonRpcCall is the shape of the body.
 */
namespace Tuppets.Core;

/// <summary>A call in JSON-RPC 2.0. Its errors end no session.</summary>
public class JsonRpcAsyncCall<T> : AsyncCall<T>
{
    public string Method;

    public JsonRpcAsyncCall(BaseService service, string url, string method) : base(service, url)
    {
        ContentType = "application/json; charset=utf-8";
        Method = method;
    }

    public override void PrepareMessage(WebMessage message, object?[] parameters)
    {
        message.contentType = ContentType;
        message.url = Service.BuildUrl(Url);
        // The message's own request id becomes the id of the JSON-RPC call.
        message.postData = buildPostData(message.requestId, parameters);
        message.headers["X-JSON-RPC"] = Method;
    }

    public override void HandleResult(WebMessage message, string resultText)
    {
        // Logged before parsing, so that a reply that can't be parsed is still found in the log.
        Logger.Log("[Json]HandleResult: " + resultText);
        switch (RemoteServices.Converter.DeserializeObject<JsonRpcResponse<T>>(resultText))
        {
            case null:
                FireError(new WebError { message = "The reply is empty." });
                break;
            // Tested before the result, so a reply that holds both counts as an error.
            case { error: { } error }:
                FireError(JsonRpcErrorToWebError(error));
                break;
            case var reply:
                FireResult(reply.result!);
                break;
        }
    }

    /// <summary>
    /// Keeps code and data beside the text, so that error handlers can tell failures apart.
    /// </summary>
    public WebError JsonRpcErrorToWebError(JsonRpcError error) => new() { message = error.message, data = error.data, code = error.code };

    public string buildPostData(int requestId, object?[] parameters) =>
        RemoteServices.Converter.SerializeObject(new JsonRpcCall { method = Method, @params = parameters, id = requestId });
}

/// <summary>The body of such a call, in the order in which it travels.</summary>
public class JsonRpcCall
{
    public string jsonrpc = "2.0";
    /// <summary>
    /// The field names are the member names that JSON-RPC prescribes, so renaming one can change
    /// the request.
    /// </summary>
    public string method = "";
    public object?[] @params = [];
    public int id;
}

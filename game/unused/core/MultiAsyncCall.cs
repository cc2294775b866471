/*
 * Bundles calls whose messages are already prepared into one form post and hands the replies back
 * to them. AddCall fills the list, PrepareMessage then builds the common body, and HandleResult
 * deals the replies out by position. A lone call takes a separate path that adds a message id to
 * its parameters.
 */
using System.Security.Cryptography;

namespace Tuppets.Core;

/// <summary>Several prepared requests that travel as one. A single one gets a message id, by which the server knows a repeat.</summary>
public class MultiAsyncCall(string url) : IAsyncCall
{
    public const string BASIC_MESSAGE_ID_PREFIX = "msg_";
    public const string RETRY_MESSAGE_ID_PREFIX = "r_msg_";

    /// <summary>
    /// Leaves room for at least 10000 further ids before they exceed the range of int.
    /// </summary>
    private const int HighestFirstId = int.MaxValue - 10000;

    private static uint _lastCallId;

    private readonly List<(IAsyncCall Call, WebMessage Message)> _calls = [];

    public static uint GetNextCallId()
    {
        // Zero means that no id was given yet. At the largest value a new random start is drawn,
        // so the increment below never wraps to 0.
        if (_lastCallId is 0 or uint.MaxValue)
            _lastCallId = (uint)RandomNumberGenerator.GetInt32(1, HighestFirstId);
        return ++_lastCallId;
    }

    public void AddCall(IAsyncCall call, WebMessage message) => _calls.Add((call, message));

    public void PrepareMessage(WebMessage message)
    {
        message.contentType = "application/x-www-form-urlencoded; charset=utf-8";
        message.url = url;
        // True for exactly one call, whose message is then at hand as only.
        if (_calls is [var (_, only)])
        {
            message.originalParameters = only.originalParameters;
            message.currentPostData = only.currentPostData!;
            // The id goes in front of the call's own parameters: with id 42, [5, "a"] becomes
            // ["msg_42", 5, "a"]. It starts from the original parameters, so ids don't pile up.
            message.currentPostData.@params = [BASIC_MESSAGE_ID_PREFIX + GetNextCallId(), .. only.originalParameters ?? []];
            message.BuildPostData();
            // Even one request travels in an array, the same form as several.
            message.postData = RemoteServices.Converter.SerializeObject(new[] { message.postData });
            return;
        }
        // The log gets each message's own log text rather than its post data.
        var logged = _calls.ConvertAll(entry => entry.Message.GetLogText());
        logged.ForEach(text => Logger.Log("[RPC:b]" + text));
        message.postData = RemoteServices.Converter.SerializeObject(_calls.ConvertAll(entry => entry.Message.postData));
        message.LogText = RemoteServices.Converter.SerializeObject(logged);
        Logger.Log("[Resend:b]Resend logic cannot be used for this message because it contains multiple calls: " + message.LogText, LogLevel.Warning);
    }

    public void HandleResult(WebMessage message, string resultText)
    {
        try
        {
            var replies = RemoteServices.Converter.DeserializeObject<string[]>(resultText)!;
            // Reply 0 belongs to the call added first, and so on, so the order of AddCall must
            // match the order of the replies. A reply without a call throws and ends up in the log
            // below.
            for (var i = 0; i < replies.Length; i++)
                _calls[i].Call.HandleResult(message, replies[i]);
        }
        catch (Exception failure) when (failure is not NullReferenceException)
        {
            // Records the raw reply with the failure, then lets it go on to the caller. A
            // NullReferenceException passes without this entry.
            Logger.Log($"{failure.GetType().Name}: {failure.Message}\r\nText: {resultText}\r\n{failure.StackTrace}", LogLevel.Error);
            throw;
        }
    }

    public void HandleError(string errorText)
    {
    }

    public void HandleTimeout(string errorText)
    {
    }

    public void HandleDropped() => _calls.ForEach(entry => entry.Call.HandleDropped());
}

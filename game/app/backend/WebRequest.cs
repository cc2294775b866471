/*
 * Sends a POST through the engine's Web system and keeps either the reply or the error. Gzip and
 * the cookies must be set before Send; the results may be read once that coroutine has run to its
 * end.
 */
using System.Collections;
using System.Collections.Specialized;
using System.IO;
using System.IO.Compression;
using System.Text;
using Engine;

namespace Tuppets.App;

/// <summary>One POST request.</summary>
public class WebRequest(string url, byte[] body)
{
    /// <summary>Asks for a packed reply. One that comes unpacked is read as well.</summary>
    public bool Gzip { get; set; }

    public Dictionary<string, string> RequestHeaders { get; } = [];

    public StringDictionary? ResponseHeaders { get; private set; }

    /// <summary>The reply; null until there is one.</summary>
    public string? Result { get; private set; }

    /// <summary>Why there is none.</summary>
    public string? Error { get; private set; }

    /// <summary>
    /// Joins the pairs into one header: a=1 and b=2 become "a=1; b=2; ". A null or empty table
    /// leaves the header unset.
    /// </summary>
    public void BuildCookie(IReadOnlyDictionary<string, string>? table)
    {
        var cookies = string.Concat((table ?? new Dictionary<string, string>()).Select(cookie => $"{cookie.Key}={cookie.Value}; "));
        if (cookies.Length > 0)
            RequestHeaders["Cookie"] = cookies;
    }

    /// <param name="timeout">Seconds until the request counts as failed.</param>
    public IEnumerator Send(float timeout)
    {
        // Must come before Post, which is given the headers.
        if (Gzip)
            RequestHeaders["Accept-Encoding"] = "gzip";
        var request = World.Current.System<Web>().Post(url, body, RequestHeaders, timeout);
        yield return request;
        // After a failure Result and ResponseHeaders stay null.
        if (request.IsNetworkError || request.IsHttpError)
        {
            Error = request.Error;
            yield break;
        }
        Result = Gzip ? Unpack(request.Bytes) : request.Text;
        ResponseHeaders = request.Headers;
    }

    private static string Unpack(byte[] bytes)
    {
        try
        {
            using var unpacked = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
            using var text = new AnswerBuffer();
            unpacked.CopyTo(text);
            return Encoding.UTF8.GetString(text.ToArray());
        }
        catch (InvalidDataException)
        {
            // GZipStream throws this exception when the bytes are not gzip data, so they are then
            // read as plain UTF-8 text.
            return Encoding.UTF8.GetString(bytes);
        }
    }
}

using System.Collections.Specialized;
using System.Net.Http;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>One request on its way or answered. Its members change at the beginning of frames only.</summary>
public sealed class WebRequest : IWaitable, IDisposable
{
    private readonly CancellationTokenSource _cancel = new();
    private readonly Task<Answer> _task;
    private readonly float _timeout;
    private double _age;
    private float _progress;

    internal WebRequest(HttpClient client, HttpRequestMessage message, float timeout)
    {
        Url = message.RequestUri?.ToString() ?? "";
        _timeout = timeout;
        _task = Task.Run(() => Send(client, message, _cancel.Token));
    }

    public string Url { get; }

    public bool IsDone { get; private set; }

    /// <summary>0 to 1, as far as the answer tells its length.</summary>
    public float Progress { get; private set; }

    /// <summary>No answer came: no connection, cut off, or too late.</summary>
    public bool IsNetworkError { get; private set; }

    /// <summary>An answer came and its status is 400 or above.</summary>
    public bool IsHttpError => StatusCode >= 400;

    public int StatusCode { get; private set; }

    public string Error { get; private set; } = "";

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Headers of the answer by name in any letter case; several of one name are joined by line breaks.</summary>
    public StringDictionary Headers { get; private set; } = [];

    internal Task Task => _task;

    internal double HeldSeconds { get; set; }

    /// <summary>Ends the request; it counts as a network error.</summary>
    public void Abort()
    {
        if (!IsDone)
            Fail("aborted");
    }

    public void Dispose() => Abort();

    internal void Poll(float seconds)
    {
        if (IsDone)
            return;
        _age += seconds;
        Progress = _progress;
        if (_task.IsCompletedSuccessfully)
        {
            var answer = _task.Result;
            (StatusCode, Bytes, Headers) = (answer.Status, answer.Bytes, answer.Headers);
            Error = IsHttpError ? $"HTTP status {StatusCode}" : "";
            Progress = 1;
            IsDone = true;
        }
        else if (_task.IsCompleted)
        {
            Fail(_task.Exception?.GetBaseException().Message ?? "cancelled");
        }
        else if (_timeout > 0 && _age >= _timeout)
        {
            Fail("Request timeout");
        }
    }

    private void Fail(string error)
    {
        _cancel.Cancel();
        Error = error;
        IsNetworkError = true;
        IsDone = true;
    }

    private async Task<Answer> Send(HttpClient client, HttpRequestMessage message, CancellationToken cancel)
    {
        using (message)
        {
            using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel).ConfigureAwait(false);
            var headers = new StringDictionary();
            foreach (var (name, values) in response.Headers.Concat(response.Content.Headers))
                headers[name] = string.Join('\n', values);
            var length = response.Content.Headers.ContentLength;
            await using var stream = await response.Content.ReadAsStreamAsync(cancel).ConfigureAwait(false);
            using var body = new AnswerBuffer();
            var buffer = new byte[1 << 16];
            int count;
            while ((count = await stream.ReadAsync(buffer, cancel).ConfigureAwait(false)) > 0)
            {
                body.Write(buffer, 0, count);
                if (length > 0)
                    _progress = (float)body.Length / length.Value;
            }
            return new Answer((int)response.StatusCode, body.ToArray(), headers);
        }
    }

    private sealed record Answer(int Status, byte[] Bytes, StringDictionary Headers);
}

/*
 * A small HTTP relay on the local machine, with which tests try out a broken network. The
 * constructor opens a listener and starts Accept, which gives each connection its own Serve loop:
 * read a request, note it, ask Take whether it is to be spoiled, send it to the server and write
 * back the answer. Spoil sets a plan that replaces the one before, and Release frees the answers
 * held back as late. Test and connections run side by side, hence the lock around the plan and the
 * atomic count. Dispose ends the waiting and closes the sockets.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.IO;
using System.IO.Compression;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Tuppets.Server;

namespace Tuppets.Tests.Play;

/// <summary>Stands between game and server, hands everything on, and spoils what it is told to spoil.</summary>
public sealed class BadLine : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, which is known only after Start.
    /// </summary>
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    /// <summary>
    /// The client must not add cookies of its own, since the game's Cookie header is handed on as
    /// it came.
    /// </summary>
    private readonly HttpClient _client = new(new SocketsHttpHandler { UseCookies = false, UseProxy = false });
    private readonly CancellationTokenSource _end = new();
    private readonly Lock _lock = new();
    private int _answered;
    private TaskCompletionSource _release = new();
    private (string Word, Trouble Trouble, int Times) _plan = ("", Trouble.None, 0);

    public BadLine(ServerHost server)
    {
        Server = server;
        _listener.Start();
        // Not awaited: it runs beside the test until Dispose.
        _ = Accept();
    }

    /// <summary>Only its address counts: another may take its place there.</summary>
    public ServerHost Server { get; }

    public string Address => $"http://{_listener.LocalEndpoint}";

    public string Endpoint => Address + new Uri(Server.Endpoint).AbsolutePath;

    /// <summary>Address and body of all requests so far.</summary>
    public ConcurrentQueue<string> Requests { get; } = new();

    /// <summary>How many requests the server has answered, whatever became of the answer.</summary>
    public int Answered => Volatile.Read(ref _answered);

    /// <summary>Spoils the next requests that contain the word.</summary>
    public void Spoil(string word, Trouble trouble, int times = 1)
    {
        lock (_lock)
            _plan = (word, trouble, times);
    }

    /// <summary>Lets late answers go.</summary>
    public void Release() => Interlocked.Exchange(ref _release, new TaskCompletionSource()).SetResult();

    public void Dispose()
    {
        _end.Cancel();
        _listener.Dispose();
        _client.Dispose();
    }

    private async Task Accept()
    {
        // Serve isn't awaited either, otherwise one answer held back would stop all other
        // connections.
        while (!_end.IsCancellationRequested)
            _ = Serve(await _listener.AcceptTcpClientAsync(_end.Token));
    }

    // Whatever fails here closes the connection, which is trouble enough.
    private async Task Serve(TcpClient connection)
    {
        using (connection)
        {
            var stream = connection.GetStream();
            // One connection may carry several requests in turn. Null means that the game has
            // closed it.
            while (await ReadRequest(stream) is { } request)
            {
                var text = request.RequestUri!.PathAndQuery + " " + await request.Content!.ReadAsStringAsync();
                Requests.Enqueue(text);
                var trouble = Take(text);
                // Swallowed never reaches the server and isn't counted as answered. Silent, below,
                // waits only after the server has done its work. Both last until Dispose.
                if (trouble == Trouble.Swallowed)
                    await Task.Delay(-1, _end.Token);
                using var answer = await _client.SendAsync(request, _end.Token);
                var body = await answer.Content.ReadAsByteArrayAsync(_end.Token);
                Interlocked.Increment(ref _answered);
                if (trouble == Trouble.Silent)
                    await Task.Delay(-1, _end.Token);
                if (trouble == Trouble.Late)
                    await _release.Task;
                var bytes = Write(answer, trouble, body);
                // Half of the body and one byte more are held back: of 100 bytes 51 are missing.
                // The extra byte makes sure something is missing even if the body is empty. The
                // return then closes the connection, so the promised length is never reached.
                await stream.WriteAsync(trouble == Trouble.Cut ? bytes.AsMemory(0, bytes.Length - (body.Length / 2) - 1) : bytes);
                if (trouble == Trouble.Cut)
                    return;
            }
        }
    }

    private Trouble Take(string request)
    {
        lock (_lock)
        {
            // Only a request with the word uses up one of the times. With 2 times the first two
            // matches are spoiled and the third passes.
            if (_plan.Times == 0 || !request.Contains(_plan.Word))
                return Trouble.None;
            _plan.Times--;
            return _plan.Trouble;
        }
    }

    private async Task<HttpRequestMessage?> ReadRequest(NetworkStream stream)
    {
        var head = new List<byte>();
        // Read byte by byte, so that reading stops exactly at the empty line and the body is still
        // in the stream.
        var one = new byte[1];
        while (!CollectionsMarshal.AsSpan(head).EndsWith("\r\n\r\n"u8))
        {
            if (await stream.ReadAsync(one, _end.Token) == 0)
                return null;
            head.Add(one[0]);
        }
        var lines = Encoding.ASCII.GetString([.. head]).Split("\r\n", StringSplitOptions.RemoveEmptyEntries);
        // Split at the first colon only, so a value may contain others. A header that comes twice
        // makes ToDictionary throw, which ends the connection.
        var headers = lines.Skip(1).Select(line => line.Split(": ", 2)).ToDictionary(parts => parts[0], parts => parts[1], StringComparer.OrdinalIgnoreCase);
        // Without a Content-Length the body counts as empty.
        var body = new byte[headers.TryGetValue("Content-Length", out var length) ? int.Parse(length, CultureInfo.InvariantCulture) : 0];
        await stream.ReadExactlyAsync(body, _end.Token);
        var request = new HttpRequestMessage(new HttpMethod(lines[0].Split(' ')[0]), Server.Address + lines[0].Split(' ')[1]) { Content = new ByteArrayContent(body) };
        foreach (var name in new[] { "Cookie", "Content-Type" })
        {
            // Content-Type is refused among the request's headers and goes to the content's
            // instead. Headers other than these two are not handed on.
            if (headers.TryGetValue(name, out var value) && !request.Headers.TryAddWithoutValidation(name, value))
                request.Content.Headers.TryAddWithoutValidation(name, value);
        }
        return request;
    }

    private byte[] Write(HttpResponseMessage answer, Trouble trouble, byte[] body)
    {
        // The content, too, is to come this way.
        if (answer.Content.Headers.ContentType?.MediaType == "application/json")
            body = Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(body).Replace(Server.Address, Address));
        if (trouble == Trouble.NoJson)
            body = "<html>Please log in to the hotel's network.</html>"u8.ToArray();
        // Packed last, because the server's address can't be found and replaced in packed bytes.
        if (trouble == Trouble.Packed)
            body = Pack(body);
        var status = trouble == Trouble.Missing ? HttpStatusCode.NotFound : answer.StatusCode;
        // The length is taken after all changes to the body, so it fits what is sent.
        var head = new StringBuilder($"HTTP/1.1 {(int)status} {status}\r\nContent-Length: {body.Length}\r\n");
        if (trouble == Trouble.Packed)
            head.Append("Content-Encoding: gzip\r\n");
        if (answer.Headers.TryGetValues("Set-Cookie", out var cookies))
            head.Append($"Set-Cookie: {cookies.Single()}\r\n");
        byte[] bytes = [.. Encoding.ASCII.GetBytes(head.Append("\r\n").ToString()), .. body];
        // Twice sends the whole answer two times, so the second copy lies in the connection
        // without a request for it.
        return trouble == Trouble.Twice ? [.. bytes, .. bytes] : bytes;
    }

    private static byte[] Pack(byte[] body)
    {
        using var packed = new MemoryStream();
        // The gzip stream is closed before the bytes are taken, because it writes its end only
        // then.
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            gzip.Write(body);
        return packed.ToArray();
    }
}

/*
 * Answers HTTP requests with text that a given function makes from each request. The constructor
 * checks its arguments and opens the listener, but requests are only answered once Run has been
 * called. Run starts a loop on a pool thread, which passes each request to another pool thread.
 * Stop or Dispose closes the listener and thereby ends the loop.
 */
using System.Net;
using System.Text;
using System.Threading;

namespace Tuppets.Core;

/// <summary>Serves pages from within the game. The responder is called on several threads at once.</summary>
public sealed class WebServer : IDisposable
{
    private readonly HttpListener _listener;
    private readonly Func<HttpListenerRequest, string> _responder;

    public WebServer(string[]? prefixes, Func<HttpListenerRequest, string>? method)
    {
        if (!HttpListener.IsSupported)
            throw new NotSupportedException("Needs Windows XP SP2, Server 2003 or later.");
#pragma warning disable CA2208 // The name is the whole message.
        if (prefixes is not { Length: > 0 })
            throw new ArgumentException("prefixes");
        _responder = method ?? throw new ArgumentException("method");
#pragma warning restore CA2208
        _listener = new HttpListener();
        Array.ForEach(prefixes, _listener.Prefixes.Add);
        // The addresses are taken from here on, so a failure to claim them shows in the
        // constructor and not in Run.
        _listener.Start();
    }

    public WebServer(Func<HttpListenerRequest, string>? method, params string[] prefixes) : this(prefixes, method)
    {
    }

    public void Run()
    {
        Logger.Log("Webserver running...");
        // Returns at once; waiting for requests would otherwise block the caller.
        ThreadPool.QueueUserWorkItem(_ => Listen());
    }

    /// <summary>
    /// Closing makes a waiting GetContext throw, which Listen takes as its end.
    /// </summary>
    public void Stop() => _listener.Close();

    public void Dispose() => Stop();

    private void Listen()
    {
        try
        {
            // GetContext blocks until a request comes. Answering elsewhere lets the loop wait for
            // the next one while a slow page is still being made.
            while (_listener.IsListening)
                ThreadPool.QueueUserWorkItem(Answer, _listener.GetContext(), false);
        }
        catch (Exception failure) when (failure is HttpListenerException or InvalidOperationException)
        {
            // Stopped while it waited.
        }
    }

    private void Answer(HttpListenerContext context)
    {
        try
        {
            // Disposal closes the response even if the responder throws, so the client isn't left
            // waiting.
            using var response = context.Response;
            var page = Encoding.UTF8.GetBytes(_responder(context.Request));
            // Counts bytes, not characters: "é" is one character but two bytes in UTF-8. It has to
            // be set before the first write.
            response.ContentLength64 = page.Length;
            response.OutputStream.Write(page);
        }
        catch (Exception)
        {
            // On this thread any failure would end the game; it costs one page.
        }
    }
}

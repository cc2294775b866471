using System.IO;
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Tuppets.Server.Calls;
using Tuppets.Server.Portal;
using Tuppets.Server.Storage;
using Tuppets.Server.User;
using Task = System.Threading.Tasks.Task;

namespace Tuppets.Server;

/// <summary>A running server on the loopback address. Disposing it ends it; all that was answered is on the disk.</summary>
public sealed class ServerHost : IDisposable
{
    private const string GamePath = "/game";
    private const string ContentPath = "/content";
    public const string PortalPath = "/api/mobile/deprecated";

    private readonly WebApplication _web;
    private readonly Backend _backend;
    private readonly PortalServer _portal;
    private readonly ContentFiles _content;

    private ServerHost(ServerSettings settings)
    {
        // Or the first who logs in would hear only that something went wrong.
        if (Array.Find([settings.TablesFolder, settings.TextsFolder, settings.ContentFolder], folder => !Directory.Exists(folder)) is { } missing)
            throw new DirectoryNotFoundException($"The folder \"{missing}\" is missing.");
        // First the port, then the file: an older server that holds both could no longer read what this one makes of it.
        var door = TakePort(settings.Port);
        try
        {
            _backend = new Backend(settings, () => Address + ContentPath);
        }
        catch
        {
            door.Dispose();
            throw;
        }
        _portal = new PortalServer(_backend);
        _content = new ContentFiles(settings.ContentFolder);

        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().UseSockets(sockets => sockets.CreateBoundListenSocket = _ => door);
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen((IPEndPoint)door.LocalEndPoint!));
        builder.Services.AddSingleton<IHostLifetime, Guest>();
        _web = builder.Build();
        _web.Run(Serve);
        try
        {
            _web.StartAsync().GetAwaiter().GetResult();
        }
        catch
        {
            Dispose();
            throw;
        }
        Address = _web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
    }

    public string Address { get; } = "";

    /// <summary>Where the game posts its calls.</summary>
    public string Endpoint => Address + GamePath;

    /// <summary>Where the game logs in to the portal.</summary>
    public string PortalEndpoint => Address + PortalPath;

    /// <summary>By the clock of the parks, which never goes back.</summary>
    public DateTime Now => _backend.Now;

    public static ServerHost Start(ServerSettings? settings = null) => new(settings ?? new ServerSettings());

    /// <summary>Changes a player's documents by hand, for tests and tools.</summary>
    public void Change(string userId, Action<Player> change) => _backend.Work(call =>
    {
        var player = new Player(userId, call);
        change(player);
        player.Documents.Save();
        return true;
    });

    /// <summary>For the program that holds both game and server: a key to the village played last, when that of the game fits none.</summary>
    public string? ReplaceLostIdentity(string identity) => _backend.Work(call => new Accounts(call).ReplaceLostIdentity(identity));

    public void Dispose()
    {
        _web.StopAsync().GetAwaiter().GetResult();
        ((IDisposable)_web).Dispose();
        _backend.Dispose();
    }

    private static Socket TakePort(int port)
    {
        Socket? socket = null;
        try
        {
            socket = SocketTransportOptions.CreateDefaultBoundListenSocket(new IPEndPoint(IPAddress.Loopback, port));
            // Two may bind a port at the same moment; only one can listen.
            socket.Listen();
            return socket;
        }
        catch (SocketException fault)
        {
            socket?.Dispose();
            throw new IOException($"Port {port} can't be used: {fault.Message}", fault);
        }
    }

    private async Task Serve(HttpContext context)
    {
        var path = context.Request.Path;
        if (IsFromWebPage(context.Request))
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
        else if (path == GamePath && HttpMethods.IsPost(context.Request.Method))
            await ServeGame(context);
        else if (path == PortalPath && HttpMethods.IsPost(context.Request.Method))
            await ServePortal(context);
        else if (path.StartsWithSegments(ContentPath, out var file) && HttpMethods.IsGet(context.Request.Method))
            await _content.Send(context, file.Value ?? "");
        else
            context.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    // A browser names the page that sends, or the foreign name under which it was lured here.
    private static bool IsFromWebPage(HttpRequest request) => request.Headers.Origin.Count > 0
        || !(request.Host.Host.Equals("localhost", StringComparison.OrdinalIgnoreCase) || (IPAddress.TryParse(request.Host.Host, out var host) && IPAddress.IsLoopback(host)));

    private async Task ServeGame(HttpContext context)
    {
        using var reader = new StreamReader(context.Request.Body, Encoding.UTF8);
        var body = await reader.ReadToEndAsync();
        var session = context.Request.Cookies["PHPSESSID"] ?? context.Request.Query["PHPSESSID"].FirstOrDefault();
        var reply = _backend.Answer(body, session);
        // The game reads only the first pair, and takes attributes for cookies.
        if (reply.NewSession != null)
            context.Response.Headers.SetCookie = "PHPSESSID=" + reply.NewSession;
        await SendJson(context, reply.Text);
    }

    private async Task ServePortal(HttpContext context)
    {
        IFormCollection form;
        try
        {
            form = await context.Request.ReadFormAsync();
        }
        catch (Exception failure) when (failure is InvalidOperationException or InvalidDataException or IOException)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        await SendJson(context, _portal.Answer(form.ToDictionary(field => field.Key, field => field.Value.ToString())));
    }

    private static async Task SendJson(HttpContext context, string text)
    {
        var response = context.Response;
        response.ContentType = "application/json; charset=utf-8";
        var bytes = Encoding.UTF8.GetBytes(text);
        if (bytes.Length > 1000 && context.Request.Headers.AcceptEncoding.ToString().Contains("gzip", StringComparison.OrdinalIgnoreCase))
        {
            using var packed = new MemoryStream();
            using (var gzip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
                gzip.Write(bytes);
            bytes = packed.ToArray();
            response.Headers.ContentEncoding = "gzip";
        }
        response.ContentLength = bytes.Length;
        await response.Body.WriteAsync(bytes);
    }

    /// <summary>Leaves Ctrl-C to the program in which the server runs; the usual lifetime would swallow it.</summary>
    private sealed class Guest : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}

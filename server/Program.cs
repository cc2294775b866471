using System.Globalization;
using System.IO;
using System.Threading;

namespace Tuppets.Server;

/// <summary>The server on its own: <c>[--port N] [--data FILE] [--content FOLDER]</c>.</summary>
public static class Program
{
    public static int Main(string[] arguments)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var defaults = new ServerSettings();
        var settings = new ServerSettings
        {
            Port = int.Parse(Option(arguments, "--port") ?? "8710"),
            DatabaseFile = Option(arguments, "--data") ?? defaults.DatabaseFile,
            ContentFolder = Option(arguments, "--content") ?? defaults.ContentFolder,
        };
        try
        {
            return Run(settings);
        }
        catch (IOException failure)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    private static int Run(ServerSettings settings)
    {
        using var host = ServerHost.Start(settings);
        Console.WriteLine($"Listening at {host.Endpoint}, end with Ctrl+C.");

        using var end = new ManualResetEventSlim();
        Console.CancelKeyPress += (_, press) =>
        {
            press.Cancel = true;
            end.Set();
        };
        end.Wait();
        return 0;
    }

    private static string? Option(string[] arguments, string name)
    {
        var place = Array.IndexOf(arguments, name);
        return place >= 0 && place + 1 < arguments.Length ? arguments[place + 1] : null;
    }
}

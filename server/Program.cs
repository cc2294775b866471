using System.Globalization;
using System.IO;
using System.Runtime.InteropServices;
using System.Threading;
using Tuppets.Server.Storage;

namespace Tuppets.Server;

/// <summary>The server on its own: <c>[--port N] [--data FILE] [--content FOLDER] [--practice-store]</c>.</summary>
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
            return Run(arguments.Contains("--practice-store") ? settings.WithPracticeStore() : settings);
        }
        catch (Exception failure) when (failure is IOException or StorageFault)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    private static int Run(ServerSettings settings)
    {
        using var end = new ManualResetEventSlim();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var host = ServerHost.Start(settings);
        Console.WriteLine($"Listening at {host.Endpoint}, end with Ctrl+C.");
        end.Wait();
        return 0;

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end.Set();
        }
    }

    private static string? Option(string[] arguments, string name)
    {
        var place = Array.IndexOf(arguments, name);
        return place >= 0 && place + 1 < arguments.Length ? arguments[place + 1] : null;
    }
}

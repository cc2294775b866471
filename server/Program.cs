/*
 * Runs the server from the command line until a signal ends it. Main turns the arguments into
 * settings through Read, then hands them to Run, which holds the host open. The exit code is 0
 * after help or a normal end, 1 when files, the port or the storage fail, and 2 when the arguments
 * can't be read.
 */
using System.Globalization;
using System.IO;
using System.Runtime.InteropServices;
using System.Threading;
using Tuppets.Server.Storage;

namespace Tuppets.Server;

/// <summary>The server on its own.</summary>
public static class Program
{
    private const string Help = """
        --port N           port on this machine, 8710 at first; 0 takes a free one
        --data FILE        where all players and their parks are kept
        --content FOLDER   what the game loads from the server
        --practice-store   purchases cost nothing; with sample offers and news
        """;

    public static int Main(string[] arguments)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (arguments is ["--help" or "-h"])
        {
            Console.WriteLine(Help);
            return 0;
        }
        ServerSettings settings;
        try
        {
            settings = Read(arguments);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            Console.Error.WriteLine($"{fault.Message}\n{Help}");
            return 2;
        }
        try
        {
            return Run(settings);
        }
        catch (Exception failure) when (failure is IOException or StorageFault)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    private static int Run(ServerSettings settings)
    {
        // Disposal goes in reverse order: the host stops first, while both signal handlers and the
        // event they set still exist.
        using var end = new ManualResetEventSlim();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var host = ServerHost.Start(settings);
        Console.WriteLine($"Listening at {host.Endpoint}, end with Ctrl+C.");
        end.Wait();
        return 0;

        void End(PosixSignalContext signal)
        {
            // Cancels the default handling, which would end the process before the host is
            // disposed.
            signal.Cancel = true;
            end.Set();
        }
    }

    private static ServerSettings Read(string[] words)
    {
        var (settings, hasPracticeStore) = (new ServerSettings { Port = 8710 }, false);
        for (var i = 0; i < words.Length; i++)
        {
            // Moves the loop's own index, so the value isn't read as an option next. For a lone
            // "--port", i goes from 0 to 1, and words[0] is named in the message.
            string Next() => ++i < words.Length ? words[i] : throw new FormatException($"{words[i - 1]} needs a value.");
            switch (words[i])
            {
                case "--port":
                    // Takes 0 to 65535; 70000 throws an OverflowException, which Main answers with
                    // the help and code 2.
                    settings = settings with { Port = ushort.Parse(Next(), CultureInfo.InvariantCulture) };
                    break;
                case "--data":
                    settings = settings with { DatabaseFile = Next() };
                    break;
                case "--content":
                    settings = settings with { ContentFolder = Next() };
                    break;
                case "--practice-store":
                    hasPracticeStore = true;
                    break;
                default:
                    throw new FormatException($"\"{words[i]}\" is not understood.");
            }
        }
        // Applied after the loop, so it works on the finished settings wherever the option stood.
        return hasPracticeStore ? settings.WithPracticeStore() : settings;
    }
}

/*
 * Finds the tool commands by reflection and runs the one named by the first word, or lists them. A
 * new command only has to implement IToolCommand and have a constructor without parameters. What
 * its Run returns becomes the exit code.
 */
using System.Globalization;

namespace Tuppets.Tools;

/// <summary>A command of the tool program: found by its interface, called by its name.</summary>
public interface IToolCommand
{
    string Name { get; }

    /// <summary>One line for the list of commands.</summary>
    string Help { get; }

    int Run(IReadOnlyList<string> words);
}

public static class Program
{
    public static int Main(string[] words)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var commands = typeof(Program).Assembly.GetTypes()
            .Where(type => typeof(IToolCommand).IsAssignableFrom(type) && !type.IsAbstract)
            .Select(type => (IToolCommand)Activator.CreateInstance(type)!)
            .OrderBy(command => command.Name).ToArray();
        var wanted = Array.Find(commands, command => command.Name == words.FirstOrDefault());
        // Help counts only as the last word: "film --help" prints film's line and gives 0, while
        // an unknown name alone lists everything and gives 2.
        var asksForHelp = words is [] or [.., "--help" or "-h"];
        if (wanted != null && !asksForHelp)
            return Run(wanted, words[1..]);
        foreach (var command in wanted is null ? commands : [wanted])
            Console.WriteLine($"./dev {command.Name,-10} {command.Help}");
        return asksForHelp ? 0 : 2;
    }

    private static int Run(IToolCommand command, string[] words)
    {
        try
        {
            return command.Run(words);
        }
        catch (PlayFailure failure)
        {
            // Only a PlayFailure is cut down to its message; other exceptions pass through.
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }
}

/*
 * Collects the concrete Command classes of the assembly once, keyed by class name in any letter
 * case, and runs one for an entry of a batch. Run makes a new instance each time, so no field
 * values carry over.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Calls;

/// <summary>Finds a command by its name and runs it.</summary>
public static class CommandTable
{
    /// <summary>
    /// Two commands of the same name, even in different namespaces, would make ToDictionary throw
    /// and the whole table unusable.
    /// </summary>
    private static readonly Dictionary<string, Type> Commands = typeof(Command).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Command)) && !type.IsAbstract)
        .ToDictionary(type => type.Name, StringComparer.OrdinalIgnoreCase);

    public static JToken? Run(Call call, string name, JObject entry)
    {
        if (!Commands.TryGetValue(name, out var type))
            throw new Refusal("there is no such command");

        var command = (Command)Activator.CreateInstance(type)!;
        command.Call = call;
        try
        {
            // Only reading the entry is guarded here, and its errors refuse this one command.
            // Errors from command.Run pass through unchanged.
            Json.Fill(entry, command);
        }
        catch (Exception failure) when (failure is JsonException or FormatException or OverflowException or ArgumentException or InvalidCastException)
        {
            throw new Refusal(failure.Message);
        }
        return command.Run() is { } data ? Json.From(data) : null;
    }
}

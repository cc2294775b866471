/*
 * Turns the words of a command line into play settings, an optional village and the preparation of
 * a park. The constructor takes the options it knows out of Rest, and what stays there is left to
 * the command. The park is prepared later: a delegate travels in the settings and, when called,
 * builds the village and then hands the park words to Apply, which finds their methods by
 * reflection.
 */
using System.Globalization;
using System.Reflection;

namespace Tuppets.Tools;

/// <summary>
/// The options of all commands that play. "--park" takes the methods of <see cref="PreparedPark"/> as words:
/// "level:5 goods:product_wood,40 building:building_workbench,stage=1 villager:0,home=building_grass_hut,tools=product_biface+product_stone_axe".
/// </summary>
public sealed class PlayOptions
{
    public const string Help = "[--size 1280x720] [--data FOLDER] [--gifts] [--practice-store [--news]] [--config PATH=VALUE] [--village "
        + "FILE|all] [--park \"level:5 goods:product_wood,40 building:ID,stage=1 ...\"]";

    public PlayOptions(IEnumerable<string> words)
    {
        Rest = [.. words];
        var size = (Take("size") ?? "1280x720").Split('x').Select(text => int.Parse(text, CultureInfo.InvariantCulture)).ToArray();
        var (village, park) = (Take("village"), Take("park"));
        Village = village is null or FullVillage.Name ? null : new VillageFile(village);
        Settings = new PlaySettings { Width = size[0], Height = size[1], Folder = Take("data"), HasGifts = Rest.Remove("--gifts"), IsStrict = false, Park = Prepare };
        Settings = Settings with { HasPracticeStore = Rest.Remove("--practice-store"), HasNews = Rest.Remove("--news") };
        // Each pass takes one more "--config" out of Rest, so the option can be repeated. Only the
        // first "=" splits: "a=b=c" sets "a" to "b=c".
        while (Take("config")?.Split('=', 2) is [var path, var value])
            Settings.Config[path] = value;

        // Village is null for FullVillage.Name, so at most one village is built. The park words
        // come last and work on what it has left.
        void Prepare(PreparedPark prepared)
        {
            if (village == FullVillage.Name)
                FullVillage.Build(prepared);
            Village?.Build(prepared);
            Apply(park ?? "", prepared);
        }
    }

    public PlaySettings Settings { get; }

    public VillageFile? Village { get; }

    /// <summary>The words that no option has taken.</summary>
    public List<string> Rest { get; }

    public static void Apply(string words, PreparedPark park)
    {
        var methods = typeof(PreparedPark).GetMethods().Where(method => method.ReturnType == typeof(PreparedPark)).ToArray();
        foreach (var word in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = word.Split(':', ',');
            var method = Array.Find(methods, method => method.Name.Equals(parts[0], StringComparison.OrdinalIgnoreCase))
                ?? throw new PlayFailure($"A park can't be prepared with \"{parts[0]}\", but with: {string.Join(' ', methods.Select(method => method.Name))}.");
            var parameters = method.GetParameters();
            // Type.Missing makes Invoke use a parameter's default value; a parameter without one
            // must be given.
            var values = parameters.Select(_ => Type.Missing).ToArray();
            foreach (var (place, part) in parts.Skip(1).Index())
            {
                // "stage=1" goes to the parameter of that name, a plain part to the one at its own
                // place. An unknown name gives -1, which finds no type and ends in the failure
                // below.
                var (at, text) = part.Split('=') is [var name, var value] ? (Array.FindIndex(parameters, parameter => parameter.Name == name), value) : (place, part);
                var type = parameters.ElementAtOrDefault(at)?.ParameterType
                    ?? throw new PlayFailure($"{method.Name} takes {string.Join(", ", parameters.Select(parameter => parameter.Name))}, not {part}.");
                values[at] = type == typeof(string[]) ? text.Split('+') : Convert.ChangeType(text, Nullable.GetUnderlyingType(type) ?? type, CultureInfo.InvariantCulture);
            }
            // Without this flag a failure inside the method would arrive wrapped in a
            // TargetInvocationException.
            method.Invoke(park, BindingFlags.DoNotWrapExceptions, null, values, CultureInfo.InvariantCulture);
        }
    }

    /// <summary>The value of an option, which is gone from the rest then.</summary>
    public string? Take(string name)
    {
        // An option that is the last word has no value: it counts as not given and stays in Rest.
        var at = Rest.IndexOf("--" + name);
        if (at < 0 || at == Rest.Count - 1)
            return null;
        var value = Rest[at + 1];
        Rest.RemoveRange(at, 2);
        return value;
    }
}

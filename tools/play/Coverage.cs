using System.Text.RegularExpressions;
using Engine;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Tools;

/// <summary>What a player has reached of all that the game has, and what not.</summary>
public sealed partial class Coverage
{
    private static readonly (string Name, Type[] Bases)[] _kinds =
    [
        ("windows", [typeof(BaseWindow)]), ("popups", [typeof(INotification)]), ("panels", [typeof(IngameInfo), typeof(ContextMenuBase)]), ("commands", [typeof(Server.Calls.Command)]),
    ];

    private readonly Dictionary<string, int> _uses = [];

    /// <summary>The classes of the views that were shown, the operations of the buttons that were pressed, and the commands that were sent.</summary>
    public HashSet<string> Reached { get; } = new(StringComparer.OrdinalIgnoreCase);

    public void See(IEnumerable<Component> views)
    {
        foreach (var shown in views.Select(view => view.GetType()).Distinct())
        {
            for (var type = shown; type != null; type = type.BaseType)
                Reached.Add(type.Name);
        }
    }

    public void Use(Component control)
    {
        _uses[NameOf(control)] = UsesOf(control) + 1;
        if (control is Button { Function.Length: > 0 } button)
            Reached.Add(button.Function + "()");
    }

    public int UsesOf(Component control) => _uses.GetValueOrDefault(NameOf(control));

    /// <summary>A line of the game's log.</summary>
    public void Hear(string text, string stack, LogKind kind) => Reached.UnionWith(CommandName().Matches(text).Select(match => match.Groups[1].Value));

    public override string ToString() => string.Join('\n', _kinds.Select(kind =>
    {
        var all = kind.Bases[0].Assembly.GetTypes().Where(type => !type.IsAbstract && !type.IsGenericType && kind.Bases.Any(type.IsAssignableTo)).Select(type => type.Name).Order().ToArray();
        var missed = all.Where(name => !Reached.Contains(name)).ToArray();
        return $"Never reached, {missed.Length} of {all.Length} {kind.Name}: {string.Join(", ", missed)}";
    }));

    private static string NameOf(Component control) => new Target(control.Object).ToString();

    [GeneratedRegex("\"command_name\":\"(\\w+)\"")]
    private static partial Regex CommandName();
}

/*
 * Builds a machine from its elements: the changes under "any" are read before the states, since
 * each state takes them into its own list. The helpers only turn text into records; whether the
 * named states and parameters exist is checked by the machine's constructor at the end.
 */
using System.Globalization;

namespace Engine;

/// <summary>Reads a machine from its file, which is written by hand.</summary>
internal sealed class AnimatorMachineReader : IAssetReader<AnimatorMachine>
{
    public IReadOnlyList<string> Endings { get; } = [".machine.xml"];

    public AnimatorMachine Read(AssetFile file, World world) => DataElement.Read(file, "machine", machine =>
    {
        // Element names are the kinds in lower case, such as "trigger". Parameters end up grouped
        // by kind, not in the file's order.
        var parameters = Enum.GetValues<ParameterKind>()
            .SelectMany(kind => machine.Children(kind.ToString().ToLowerInvariant()).Select(element => ReadParameter(element, kind))).ToArray();
        var clips = machine.Children("clip").Select(clip => ClipReader.Read(clip, clip.Text("name"))).ToArray();
        var everywhere = machine.Children("any").Select(ReadChange).ToArray();
        var states = machine.Children("state").Select(state => ReadState(state, everywhere)).ToArray();
        // The constructor throws ArgumentException for a machine without states, an unknown name
        // or two clips of one name; here that becomes a fault of the machine element.
        try
        {
            return new AnimatorMachine(parameters, states, machine.Text("start", ""), machine.Flag("keepsState"), clips);
        }
        catch (ArgumentException fault)
        {
            throw machine.Fault(fault.Message);
        }
    });

    private static AnimatorParameter ReadParameter(DataElement element, ParameterKind kind) => new(element.Text("name"), kind,
        kind is ParameterKind.Bool or ParameterKind.Trigger ? (element.Flag("value") ? 1 : 0) : element.Number("value", 0));

    private static AnimatorState ReadState(DataElement element, AnimatorChange[] everywhere)
    {
        var name = element.Text("name");
        var slot = element.Text("slot", "");
        var clips = element.Children("clip").Select(clip => (clip.Text("name"), When(clip))).ToList();
        // The unconditional clip goes last, because the first one whose conditions hold is played.
        // A slot name takes precedence over a plain clip.
        if ((slot.Length > 0 ? slot : element.Text("clip", "")) is { Length: > 0 } clip)
            clips.Add((clip, []));
        // The state's own ways come before the shared ones and so win when both hold. Shared ways
        // that name this state are left out, or it would restart itself.
        return new AnimatorState(name)
        {
            Clips = clips,
            IsSlot = slot.Length > 0,
            Speed = element.Number("speed", 1),
            Travel = element.Number("travel", 0),
            Steer = element.Value("steer", null, ReadTurn),
            Turn = element.Value("turn", null, ReadTurn),
            End = element.Text("end", ""),
            Changes = [.. element.Children("to").Select(ReadChange), .. everywhere.Where(change => change.Target != name)],
        };
    }

    /// <summary>
    /// Without "at" the value stays null, and the change then waits for the state's end only if it
    /// has no conditions.
    /// </summary>
    private static AnimatorChange ReadChange(DataElement element) => new(element.Text("state"), When(element),
        element.Value<float?>("at", null, text => float.Parse(text, CultureInfo.InvariantCulture)), element.Number("fade", 0));

    private static AnimatorCondition[] When(DataElement element) => element.Value("when", [], AnimatorCondition.ParseAll);

    private static (string Parameter, float Degrees)? ReadTurn(string text) => text.Split(' ') switch
    {
        [var degrees] => ("", float.Parse(degrees, CultureInfo.InvariantCulture)),
        [var parameter, var degrees] => (parameter, float.Parse(degrees, CultureInfo.InvariantCulture)),
        _ => throw new FormatException("degrees, or a parameter and the degrees for its value 1, like \"Direction 180\"."),
    };
}

namespace Tuppets.Tools;

/// <summary>Something whose speed counts. Each is a class of its own, found by this interface.</summary>
public interface IMeasure
{
    string Name { get; }

    /// <summary>Result lines: what was measured, the value with its unit, and the limit it must keep.</summary>
    IEnumerable<Measured> Run();
}

public sealed record Measured(string What, double Value, string Unit, double Limit);

public sealed class MeasureCommand : IToolCommand
{
    public string Name => "measure";

    public string Help => "measures what must be quick: [part of a name, like speed]; or start, memory and frame of a kept park: --data FOLDER";

    public int Run(IReadOnlyList<string> words)
    {
        var isKept = true;
        foreach (var measure in words is ["--data", var folder] ? [new KeptParkMeasure(folder)] : Find(words.ElementAtOrDefault(0) ?? ""))
        {
            Console.WriteLine(measure.Name);
            foreach (var (what, value, unit, limit) in measure.Run())
            {
                var isGood = value <= limit;
                isKept &= isGood;
                Console.WriteLine($"  {what,-52} {value,9:0.###} {unit,-6} (at most {limit:0.###}){(isGood ? "" : "  TOO MUCH")}");
            }
        }
        return isKept ? 0 : 1;
    }

    private static IEnumerable<IMeasure> Find(string part) => typeof(MeasureCommand).Assembly.GetTypes()
        .Where(type => typeof(IMeasure).IsAssignableFrom(type) && type.GetConstructor([]) != null)
        .Select(type => (IMeasure)Activator.CreateInstance(type)!)
        .Where(measure => measure.Name.Contains(part, StringComparison.OrdinalIgnoreCase))
        .OrderBy(measure => measure.Name);
}

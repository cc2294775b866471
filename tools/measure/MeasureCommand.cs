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

    public string Help => "measures what must be quick: [part of a name, like speed]";

    public int Run(IReadOnlyList<string> words)
    {
        var isKept = true;
        var measures = typeof(MeasureCommand).Assembly.GetTypes()
            .Where(type => typeof(IMeasure).IsAssignableFrom(type) && !type.IsAbstract)
            .Select(type => (IMeasure)Activator.CreateInstance(type)!)
            .Where(measure => words.Count == 0 || measure.Name.Contains(words[0], StringComparison.OrdinalIgnoreCase))
            .OrderBy(measure => measure.Name);
        foreach (var measure in measures)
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
}

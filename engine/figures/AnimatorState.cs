namespace Engine;

/// <summary>One state: the clip that it plays, how it carries its object, and the ways that lead on.</summary>
public sealed class AnimatorState(string name)
{
    public const string Layer = "Base Layer";

    public string Name { get; } = name;

    public string FullName { get; } = $"{Layer}.{name}";

    /// <summary>The same in every machine and on every run.</summary>
    public int Id { get; } = name.Aggregate(17, (hash, letter) => unchecked((hash * 31) + letter)) & int.MaxValue;

    /// <summary>Clips by slot name; the first one whose condition holds when the state begins is played.</summary>
    public IReadOnlyList<(string Clip, AnimatorCondition[] When)> Clips { get; init; } = [];

    /// <summary>The clip is put in while running, so nobody wonders when there is none.</summary>
    public bool IsSlot { get; init; }

    public float Speed { get; init; } = 1;

    /// <summary>Units a second by which it carries its object at least; a clip with smaller steps is played faster.</summary>
    public float Travel { get; init; }

    /// <summary>Degrees a second by which it turns its object: as they are, or for the value 1 of a parameter.</summary>
    public (string Parameter, float Degrees)? Steer { get; init; }

    /// <summary>Degrees by which it turns its object until its end: as they are, or for the value 1 that a parameter had at the beginning.</summary>
    public (string Parameter, float Degrees)? Turn { get; init; }

    /// <summary>Operations, separated by blanks, called once on the animated object's components when the state has played to its end.</summary>
    public string End { get; init; } = "";

    public IReadOnlyList<AnimatorChange> Changes { get; init; } = [];

    internal void Check(AnimatorMachine machine)
    {
        foreach (var change in Changes)
        {
            if (machine.Find(change.Target) is null)
                throw new ArgumentException($"{Name} leads to {change.Target}, which is no state.");
        }
        var named = Changes.SelectMany(change => change.When).Concat(Clips.SelectMany(clip => clip.When)).Select(condition => condition.Parameter)
            .Concat(new[] { Steer?.Parameter, Turn?.Parameter }.Where(name => name?.Length > 0).OfType<string>());
        if (named.FirstOrDefault(name => machine.Parameters.All(parameter => parameter.Name != name)) is { } unknown)
            throw new ArgumentException($"{Name} asks for {unknown}, which is no parameter.");
    }
}

/// <summary>A way to another state.</summary>
/// <param name="When">All of them must hold.</param>
/// <param name="At">How far the state must have played at least; its end when nothing else is asked.</param>
/// <param name="Fade">Seconds.</param>
public sealed record AnimatorChange(string Target, AnimatorCondition[] When, float? At = null, float Fade = 0)
{
    internal float Earliest => At ?? (When.Length == 0 ? 1 : 0);
}

namespace Engine;

public enum ParameterKind
{
    Float,
    Int,
    Bool,

    /// <summary>A bool that the change which it causes clears again.</summary>
    Trigger,
}

public sealed record AnimatorParameter(string Name, ParameterKind Kind, float Initial = 0);

/// <summary>The states of an animated thing and the ways between them, shared by all who use it.</summary>
public sealed class AnimatorMachine : Asset
{
    public AnimatorMachine(IReadOnlyList<AnimatorParameter> parameters, IReadOnlyList<AnimatorState> states, string start = "", bool keepsState = false, IReadOnlyList<Clip>? clips = null)
    {
        if (states.Count == 0)
            throw new ArgumentException("A machine has one state at least.", nameof(states));
        Parameters = parameters;
        States = states;
        Start = start.Length == 0 ? states[0] : Find(start) ?? throw new ArgumentException($"There is no state {start} to start in.", nameof(start));
        KeepsState = keepsState;
        Clips = (clips ?? []).ToDictionary(clip => clip.Name);
        foreach (var state in states)
            state.Check(this);
    }

    public IReadOnlyList<AnimatorParameter> Parameters { get; }

    public IReadOnlyList<AnimatorState> States { get; }

    public AnimatorState Start { get; }

    /// <summary>Goes on where it was after its object has been switched off and on; otherwise it begins anew.</summary>
    public bool KeepsState { get; }

    /// <summary>Clips that the machine brings along.</summary>
    public IReadOnlyDictionary<string, Clip> Clips { get; }

    /// <summary>By short or full name.</summary>
    public AnimatorState? Find(string name) => States.FirstOrDefault(state => state.Name == name || state.FullName == name);

    public AnimatorState? Find(int id) => States.FirstOrDefault(state => state.Id == id);
}

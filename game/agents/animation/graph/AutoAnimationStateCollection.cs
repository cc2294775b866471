/*
 * Merges the configs of a figure into one graph, with states as nodes and animations with a target
 * as the ways between them. AddConfig fills it, and the controller then asks it which state has an
 * animation or serves an activity, and how to get there. Searches go in the order of adding and
 * take the first match, so the order of configs, states and animations decides between equals.
 */
using Hollbek.Animations.Config;

namespace Hollbek.Animations;

public delegate bool AnimationCondition(AutoAnimationAnimConfig animation);

/// <summary>All states of one figure, in the order in which they were added, and the ways between them.</summary>
public class AutoAnimationStateCollection
{
    /// <summary>
    /// Ordered, because FindStateWith and Animations go through it from the first state added.
    /// </summary>
    private readonly OrderedDictionary<string, AutoAnimationStateItem> _states = [];
    private readonly List<AutoAnimationActivityConfig> _activities = [];

    /// <summary>An animation of two states comes twice.</summary>
    public IEnumerable<AutoAnimationAnimConfig> Animations => _states.Values.SelectMany(state => state.Animations);

    /// <summary>
    /// A state that is there already gets the further animations. Activities are not merged: of two
    /// with the same name, FindActivity finds the one added first. Null entries are skipped.
    /// </summary>
    public void AddConfig(AutoAnimationConfig config)
    {
        foreach (var state in config.States)
        {
            if (state is null)
                continue;
            if (!_states.TryGetValue(state.Name, out var item))
                _states[state.Name] = item = new AutoAnimationStateItem(state.Name);
            item.AddAnimations(state.Animations);
        }
        _activities.AddRange(config.Activities.Where(activity => activity != null));
    }

    public AutoAnimationStateItem? GetState(string name) => _states.GetValueOrDefault(name);

    public bool HasState(string state) => _states.ContainsKey(state);

    public bool HasActivity(string name) => FindActivity(name) != null;

    /// <summary>
    /// False for an unknown activity as well.
    /// </summary>
    public bool StateSupportsActivity(string state, string activity) => FindActivity(activity)?.States.Contains(state) == true;

    /// <summary>The state in which a figure does that: one that its current state leads to by name, else the usual one.</summary>
    public AutoAnimationStateItem GetStateSupportingActivity(string traget, AutoAnimationStateItem? currentState)
    {
        var activity = FindActivity(traget)
            ?? throw new KeyNotFoundException($"The Activity '{traget}' is not supported by any AutoAnimationState!");
        if (currentState != null)
        {
            foreach (var name in activity.States)
            {
                // Compares the Group of the state's animations with the targets of the current
                // state. If the current state has an animation with target "sit", a state with an
                // animation of group "sit" is taken. The order of the activity's states decides
                // between several.
                if (GetState(name) is { } state && state.Animations.Any(animation => currentState.GetTransitionAnimation(animation.Group) != null))
                    return state;
            }
        }
        // Reached when no state matched or there is no current one. The activity has to name at
        // least one state, and the first has to exist, or this throws.
        return _states[activity.States[0]];
    }

    public bool HasAnimation(string name) => FindStateWith(name) != null;

    /// <summary>
    /// Throws for an unknown name, so callers check HasAnimation first. With several states it is
    /// the first added, not the one nearest to the figure.
    /// </summary>
    public AutoAnimationStateItem GetStateContainingAnimation(string name) => FindStateWith(name)
        ?? throw new KeyNotFoundException($"The Animation '{name}' is not defined by any AutoAnimationState!");

    public string GetStateNameContainingAnimation(string name) => GetStateContainingAnimation(name).Name;

    public AutoAnimationAnimConfig GetAnimation(string name) => FindStateWith(name)?.GetAnimation(name)
        ?? throw new KeyNotFoundException($"The Animation '{name}' is unknown by the AutoAnimationController!");

    public AutoAnimationAnimConfig? GetAnimationWhere(AnimationCondition condition) => Animations.FirstOrDefault(animation => condition(animation));

    /// <summary>The fewest animations that lead from one state to the other, in playing order; none when there is no way.</summary>
    public List<AutoAnimationAnimConfig>? FindTransition(string startState, string targetState)
    {
        // Nodes stay in the list, so it tells as well which states were reached before.
        var nodes = new List<AStarNode> { new(startState, 0, null) };
        // Breadth first: the list grows while the index runs through it, so states come up in
        // order of their distance. With A to B, A to C, B to D and C to D it becomes A, B, C, D,
        // and D is reached by way of B. Equal start and target give an empty list, not null.
        for (var next = 0; next < nodes.Count; next++)
        {
            var node = nodes[next];
            if (node.State == targetState)
                return CollectChain(node);
            foreach (var animation in GetState(node.State)?.Animations ?? [])
            {
                // A state is entered once, when first reached, which is by a shortest way; this
                // also ends the search in graphs with circles.
                if (animation.TargetSate.Length > 0 && !nodes.Exists(known => known.State == animation.TargetSate))
                    nodes.Add(new AStarNode(animation.TargetSate, node.Cost + 1, node));
            }
        }
        return null;
    }

    private List<AutoAnimationAnimConfig> CollectChain(AStarNode end)
    {
        var chain = new List<AutoAnimationAnimConfig>();
        // Walks from the target back to the start, whose node has no predecessor. The animation is
        // always found, since a node is only added for an animation of the previous state that
        // leads to it.
        for (var node = end; node.PreviousNode is { } previous; node = previous)
            chain.Add(_states[previous.State].GetTransitionAnimation(node.State)!);
        // Collected from the end: B to D, then A to B. Playing needs it the other way round.
        chain.Reverse();
        return chain;
    }

    private AutoAnimationActivityConfig? FindActivity(string name) => _activities.Find(activity => activity.Name == name);

    private AutoAnimationStateItem? FindStateWith(string animation)
    {
        foreach (var state in _states.Values)
        {
            if (state.HasAnimation(animation))
                return state;
        }
        return null;
    }

    /// <summary>
    /// Cost is the number of animations from the start. The search goes by the order of the list
    /// and doesn't read it.
    /// </summary>
    private sealed record AStarNode(string State, double Cost, AStarNode? PreviousNode);
}

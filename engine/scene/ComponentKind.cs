/*
 * Finds out by reflection which hooks of Component a class overrides, and keeps the answer for
 * each type. Component asks for its kind when constructed and reads the flags before it calls a
 * hook, so the slow search isn't repeated for every instance.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Which engine calls a component class answers, so that nobody is called for nothing.</summary>
internal sealed class ComponentKind
{
    private static readonly ConcurrentDictionary<Type, ComponentKind> Kinds = new();

    private readonly Type _type;

    private ComponentKind(Type type)
    {
        _type = type;
        HasAwake = Answers("Awake");
        HasOnEnable = Answers("OnEnable");
        HasStart = Answers("Start");
        HasFixedUpdate = Answers("FixedUpdate");
        HasUpdate = Answers("Update");
        HasLateUpdate = Answers("LateUpdate");
        HasOnDisable = Answers("OnDisable");
        HasOnDestroyed = Answers("OnDestroyed");
        HasOnPaused = Answers("OnPaused");
        HasOnFocused = Answers("OnFocused");
        HasOnRectChanged = Answers("OnRectChanged");
        // The attribute also counts when a base class carries it; without one the first round
        // applies.
        LateRound = type.GetCustomAttribute<LateAttribute>(true)?.Round ?? LateRound.First;
    }

    public bool HasAwake { get; }

    public bool HasOnEnable { get; }

    public bool HasStart { get; }

    public bool HasFixedUpdate { get; }

    public bool HasUpdate { get; }

    public bool HasLateUpdate { get; }

    public bool HasOnDisable { get; }

    public bool HasOnDestroyed { get; }

    public bool HasOnPaused { get; }

    public bool HasOnFocused { get; }

    public bool HasOnRectChanged { get; }

    public LateRound LateRound { get; }

    /// <summary>
    /// Threads that ask at the same moment may both build a kind, but they get the same stored one.
    /// </summary>
    public static ComponentKind Of(Type type) => Kinds.GetOrAdd(type, t => new ComponentKind(t));

    private bool Answers(string call)
    {
        // Stops short of Component, which declares the hooks itself and would make every answer
        // true. An override in a class between counts for its subclasses.
        for (var type = _type; type != null && type != typeof(Component); type = type.BaseType)
        {
            var own = type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
            // The name alone isn't enough: an Update with a parameter, or one that hides the hook
            // with new, has its base definition elsewhere and doesn't count.
            if (own.Any(method => method.Name == call && method.IsVirtual && method.GetBaseDefinition().DeclaringType == typeof(Component)))
                return true;
        }
        return false;
    }
}

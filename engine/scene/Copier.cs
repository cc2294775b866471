/*
 * Duplicates a tree in two passes. CopyTree first builds the objects and sleeping components and
 * notes each original with its twin in _copies; FillComponents then carries the member values
 * over. Because the twins exist before a value is read, a member may refer to an object anywhere
 * in the tree, and CopyValue finds its twin in the map. Each run has a Copier of its own, so the
 * map never mixes two runs.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Copies objects with their children and components; references inside the copied tree lead to the copies.</summary>
internal sealed class Copier
{
    private static readonly ConcurrentDictionary<Type, bool> Inline = new();

    /// <summary>
    /// Keyed by identity, so that two originals that count as equal still get a copy each.
    /// </summary>
    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component From, Component To)> _components = [];

    public static T Copy<T>(T thing, SceneObject? parent, bool wakes = true)
        where T : Thing
    {
        if (thing.IsDestroyed)
            throw new InvalidOperationException($"{thing.Name} is destroyed and can't be copied.");
        // A component isn't copied alone: its whole object is, and the map then yields the
        // component's twin.
        var original = thing as SceneObject ?? (thing as Component)!.Object;
        var copier = new Copier();
        // Asleep until everything is in place, so that nobody wakes with half of its references.
        var copy = copier.CopyTree(original, parent, active: false, asPrototype: parent?.IsPrototype ?? false);
        copier.FillComponents();
        // SetActive is what wakes the copy, and it does nothing unless the switch changes; hence
        // the copy is built switched off. Without wakes it stays off.
        if (wakes && original.ActiveSelf)
            copy.SetActive(true);
        return (T)copier._copies[thing];
    }

    /// <summary>Copies a pattern into another pattern, which is still being built.</summary>
    public static SceneObject CopyPrototype(SceneObject original, SceneObject? parent)
    {
        var copier = new Copier();
        var copy = copier.CopyTree(original, parent, original.ActiveSelf, asPrototype: true);
        copier.FillComponents();
        return copy;
    }

    private SceneObject CopyTree(SceneObject original, SceneObject? parent, bool active, bool asPrototype)
    {
        var copy = new SceneObject(original.World, original.Name, parent, active, asPrototype)
        {
            Layer = original.Layer,
            Rect = original.Rect?.Copy(),
        };
        copy.CopyPlace(original);
        _copies[original] = copy;
        foreach (var component in original.Components)
        {
            if (component.IsDestroyed)
                continue;
            var twin = copy.AddAsleep(component.GetType());
            _copies[component] = twin;
            _components.Add((component, twin));
        }
        // Children get their own switch at once; below a root that is still off they remain
        // inactive.
        foreach (var child in original.Children.ToArray())
            CopyTree(child, copy, child.ActiveSelf, asPrototype);
        return copy;
    }

    private void FillComponents()
    {
        foreach (var (from, to) in _components)
        {
            to.Enabled = from.Enabled;
            Fill(from, to);
        }
    }

    private void Fill(object from, object to)
    {
        foreach (var member in Members.CopiedOf(from.GetType()))
        {
            var value = member.Get(from);
            // A delegate would go on calling the original's target, so the twin keeps what its own
            // construction put there.
            if (value is Delegate)
                continue;
            member.Set(to, CopyValue(value));
        }
    }

    private object? CopyValue(object? value)
    {
        switch (value)
        {
            case null or string or Asset:
                return value;
            // Comes before the collection cases, so that two members holding the same list share
            // one copied list too.
            case Thing or IList or IDictionary when _copies.TryGetValue(value, out var known):
                return known;
            case Array { Rank: 1 } array:
                return CopyArray(array);
            case IList list when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                return CopyInto(list, (IList)Activator.CreateInstance(type)!);
            case IDictionary map when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(Dictionary<,>):
                return CopyMap(map, (IDictionary)Activator.CreateInstance(type)!);
        }
        // What is left is shared as it stands: numbers, things outside the tree, classes without
        // InlineAttribute. A marked type needs a constructor without parameters; a struct is
        // filled inside its box.
        if (!Inline.GetOrAdd(value.GetType(), static type => type.GetCustomAttribute<InlineAttribute>() != null))
            return value;
        var copy = Activator.CreateInstance(value.GetType())!;
        Fill(value, copy);
        return copy;
    }

    private Array CopyArray(Array array)
    {
        var copy = (Array)array.Clone();
        // Clone is shallow. That is enough for an int[] or string[], while a Component[] goes
        // entry by entry to reach the twins.
        if (array.GetType().GetElementType() is { IsPrimitive: false } element && element != typeof(string))
        {
            for (var i = 0; i < copy.Length; i++)
                copy.SetValue(CopyValue(copy.GetValue(i)), i);
        }
        return copy;
    }

    private IList CopyInto(IList list, IList copy)
    {
        // Noted before it is filled, so that a list that leads back to itself finds its copy
        // instead of recursing forever.
        _copies[list] = copy;
        foreach (var entry in list)
            copy.Add(CopyValue(entry));
        return copy;
    }

    private IDictionary CopyMap(IDictionary map, IDictionary copy)
    {
        _copies[map] = copy;
        // Keys are taken over as they are; only values are looked up or copied.
        foreach (DictionaryEntry entry in map)
            copy.Add(entry.Key, CopyValue(entry.Value));
        return copy;
    }
}

/*
 * Finds by reflection which public members of a type can be both read and written, and wraps each
 * in a Member that hides whether it is a field or a property. Known keeps the full set per type,
 * Copied the part without NotCopiedAttribute, which Copier walks. The cached arrays are handed out
 * themselves, so callers must not change them.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>A public field or property that templates fill and copies take over.</summary>
public sealed class Member
{
    /// <summary>
    /// Each constructor sets one of these two, and Get and Set choose by whether the field is
    /// there.
    /// </summary>
    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;

    internal Member(FieldInfo field)
    {
        _field = field;
        Type = field.FieldType;
        Name = field.Name;
        Info = field;
    }

    internal Member(PropertyInfo property)
    {
        _property = property;
        Type = property.PropertyType;
        Name = property.Name;
        Info = property;
    }

    public string Name { get; }

    public Type Type { get; }

    public MemberInfo Info { get; }

    internal bool IsCopied => Info.GetCustomAttribute<NotCopiedAttribute>() is null;

    public object? Get(object target) => _field != null ? _field.GetValue(target) : _property!.GetValue(target);

    /// <summary>
    /// For a struct, target must be the box that the caller keeps; a fresh box would take the value
    /// and be lost.
    /// </summary>
    public void Set(object target, object? value)
    {
        if (_field != null)
            _field.SetValue(target, value);
        else
            _property!.SetValue(target, value);
    }
}

/// <summary>The fillable members of each class, found once.</summary>
public static class Members
{
    private const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public;

    private static readonly ConcurrentDictionary<Type, Member[]> Known = new();
    private static readonly ConcurrentDictionary<Type, Member[]> Copied = new();

    public static IReadOnlyList<Member> Of(Type type) => Known.GetOrAdd(type, Find);

    public static Member? Find(Type type, string name) => Array.Find(Known.GetOrAdd(type, Find), member => member.Name == name);

    internal static Member[] CopiedOf(Type type) => Copied.GetOrAdd(type, static t => [.. Of(t).Where(member => member.IsCopied)]);

    private static Member[] Find(Type type)
    {
        var fields = type.GetFields(Public).Where(field => !field.IsInitOnly).Select(field => new Member(field));
        // On components, an override of a property that Thing introduced is left out as well. Its
        // DeclaringType names the overriding class, so the getter's base definition is asked
        // instead.
        var properties = type.GetProperties(Public)
            .Where(property => property.GetMethod?.IsPublic == true && property.SetMethod?.IsPublic == true && property.GetIndexParameters().Length == 0)
            .Where(property => property.DeclaringType != typeof(Thing) && property.DeclaringType != typeof(Component))
            .Where(property => !typeof(Component).IsAssignableFrom(type) || property.GetMethod!.GetBaseDefinition().DeclaringType != typeof(Thing))
            .Select(property => new Member(property));
        // Fields come first, so where a field and a property share a name, the field stays.
        return [.. fields.Concat(properties).DistinctBy(member => member.Name)];
    }
}

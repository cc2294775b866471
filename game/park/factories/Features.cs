using System.Reflection;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>
/// Makes what other features give to the objects of a park, by the name of the class: the park says what an object is made
/// of and need not know the features. A class that the game doesn't have makes nothing.
/// </summary>
public static class Features
{
    private static readonly ILookup<string, Type> _types =
        typeof(Features).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false }).ToLookup(type => type.Name);

    /// <summary>A class that others name, such as a window; none when the game doesn't have it.</summary>
    public static Type? Find<T>(string className) => _types[className].FirstOrDefault(typeof(T).IsAssignableFrom);

    /// <param name="parts">What the constructor asks for in this order; services between them come from the container.</param>
    public static T? Create<T>(string className, params object[] parts)
        where T : class
    {
        if (Find<T>(className) is not { } type)
        {
            return null;
        }
        foreach (var constructor in type.GetConstructors().OrderBy(constructor => constructor.GetParameters().Length))
        {
            if (FindArguments(constructor, parts) is { } arguments)
            {
                return (T)constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
            }
        }
        throw new MissingMethodException($"{className} has no constructor for {string.Join(", ", parts.Select(part => part.GetType().Name))}.");
    }

    /// <summary>Adds a module of a feature to the entity.</summary>
    /// <returns>None when the game doesn't have it.</returns>
    public static object? AddFeature(this GameEntity entity, string module, params object[] parts)
    {
        var made = Create<object>(module, parts);
        if (made != null)
        {
            entity.AddModule(made);
        }
        return made;
    }

    private static object?[]? FindArguments(ConstructorInfo constructor, object[] parts)
    {
        var used = 0;
        var arguments = Array.ConvertAll(constructor.GetParameters(), parameter =>
            used < parts.Length && parameter.ParameterType.IsInstanceOfType(parts[used])
                ? parts[used++]
                : ServiceLocator.Instance.GetInstance(parameter.ParameterType, null));
        return used == parts.Length ? arguments : null;
    }
}

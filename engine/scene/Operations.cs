using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Calls public operations by the name that a template or a clip gives.</summary>
public static class Operations
{
    private static readonly ConcurrentDictionary<(Type, string), MethodInfo?> Known = new();

    /// <summary>Calls the operation; one without parameters is called without the argument. False when there is none.</summary>
    public static bool Call(object target, string operation, object? argument = null)
    {
        var method = Find(target.GetType(), operation);
        if (method is null)
            return false;
        var parameters = method.GetParameters();
        var arguments = parameters.Length == 0 ? null : parameters.Select((p, i) => i == 0 ? argument : p.DefaultValue).ToArray();
        try
        {
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
        catch (Exception fault)
        {
            World.Current.Log.Exception(fault);
        }
        return true;
    }

    private static MethodInfo? Find(Type type, string operation) => Known.GetOrAdd((type, operation), key =>
        key.Item1.GetMethods(BindingFlags.Instance | BindingFlags.Public)
            .Where(method => method.Name == key.Item2 && method.DeclaringType != typeof(Component) && !method.IsGenericMethod && method.GetParameters().Skip(1).All(p => p.HasDefaultValue))
            .OrderByDescending(method => method.GetParameters().Length > 0)
            .FirstOrDefault());
}

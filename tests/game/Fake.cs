using System.Reflection;

namespace Tuppets.Tests;

/// <summary>Stands in for an interface of which a test needs only a few members. Asking for another one fails.</summary>
public class Fake : DispatchProxy
{
    private Dictionary<string, Func<object?[], object?>> _members = [];
    private bool _isSilent;

    /// <param name="members">By name; a property's name reads it.</param>
    public static T Of<T>(params (string Name, Func<object?[], object?> Answer)[] members)
        where T : class
    {
        var fake = Create<T, Fake>();
        ((Fake)(object)fake)._members = members.ToDictionary(member => member.Name, member => member.Answer);
        return fake;
    }

    /// <summary>One that has to be there and is of no interest: it does nothing, and answers with nothing.</summary>
    public static T Silent<T>()
        where T : class => (T)Silent(typeof(T));

    public static object Silent(Type service)
    {
        var fake = (Fake)Create(service, typeof(Fake));
        fake._isSilent = true;
        return fake;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        var (name, result) = (targetMethod!.Name, targetMethod.ReturnType);
        if (_isSilent)
            return result.IsValueType && result != typeof(void) ? Activator.CreateInstance(result) : null;
        return _members.TryGetValue(name.StartsWith("get_", StringComparison.Ordinal) ? name[4..] : name, out var answer)
            ? answer(args ?? [])
            : throw new NotSupportedException($"The test has no {name}.");
    }
}

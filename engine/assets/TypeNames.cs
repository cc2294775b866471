using System.Collections.Concurrent;
using System.Reflection;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Finds classes by the names that data use: the class's own, or with its namespace where two share it.</summary>
public sealed class TypeNames
{
    private readonly Task<Type[]> _loading;
    private readonly ConcurrentDictionary<(Type, string), Type?> _found = new();
    private readonly ConcurrentDictionary<Type, ILookup<string, Type>> _named = new();

    internal TypeNames(IEnumerable<Assembly> assemblies)
    {
        // Loading thousands of classes takes about as long as opening the window.
        _loading = Task.Run(() => assemblies.Prepend(typeof(World).Assembly).Distinct().SelectMany(assembly => assembly.GetTypes()).ToArray());
    }

    private Type[] Types => _loading.GetAwaiter().GetResult();

    /// <summary>The concrete class of that name that derives from or implements the base; null when there is none or more than one. A game's own class goes before the engine's.</summary>
    public Type? Find<TBase>(string name) => _found.GetOrAdd((typeof(TBase), name), _ =>
    {
        var named = _named.GetOrAdd(typeof(TBase), _ => All<TBase>().ToLookup(static type => type.Name));
        var fits = named[name[(name.LastIndexOfAny(['.', '+']) + 1)..]].Where(type => type.Name == name || type.FullName == name).ToArray();
        var own = Array.FindAll(fits, static type => type.Assembly != typeof(World).Assembly);
        return own.Length == 1 ? own[0] : fits.Length == 1 ? fits[0] : null;
    });

    public IEnumerable<Type> All<TBase>() => Types.Where(type => typeof(TBase).IsAssignableFrom(type) && type is { IsAbstract: false, IsGenericTypeDefinition: false });

    internal object? MakeReader(Type assetType)
    {
        var wanted = typeof(IAssetReader<>).MakeGenericType(assetType);
        var type = Array.Find(Types, t => wanted.IsAssignableFrom(t) && !t.IsAbstract);
        return type is null ? null : Activator.CreateInstance(type, true);
    }
}

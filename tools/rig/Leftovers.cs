using System.Reflection;
using Engine;
using Tuppets.App;

namespace Tuppets.Tools;

/// <summary>The game's views that a thread knows by their class. Each would keep the whole ended game in memory, for as long as the thread lives.</summary>
internal static class Leftovers
{
    private static readonly FieldInfo[] _known =
    [
        .. from type in typeof(Bootstrap).Assembly.GetTypes()
           where !type.ContainsGenericParameters
           from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           where field.IsDefined(typeof(ThreadStaticAttribute))
           select field,
    ];

    public static void Forget()
    {
        foreach (var view in _known.Where(field => field.GetValue(null) is Component or SceneObject))
            view.SetValue(null, null);
    }
}

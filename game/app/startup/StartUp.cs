using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The way to the start-up component, which also runs the routines of the services.</summary>
internal static class StartUp
{
    public static IStartUp? Component => ServiceLocator.Get<ICoroutineStarter>() as IStartUp;

    /// <summary>Two letters: the device's language, unless a developer has chosen another.</summary>
    public static string Language => Component?.Language is { Length: > 0 } chosen ? chosen : LanguageHelper.GetLanguageCode();
}

using Engine;

namespace Tuppets.App;

/// <summary>The modules' lines in the engine's log, coloured for the developer console.</summary>
public static class ModuleLogger
{
    /// <summary>3: everything; 2: warnings and errors; 1: errors; 0: nothing.</summary>
    public static int LogLevel = 3;

    public static void Log(IModule module, string msg)
    {
        if (LogLevel > 2)
            World.Current.Log.Write(Line("#ffee11", module, msg));
    }

    public static void LogWarning(IModule module, string msg)
    {
        if (LogLevel > 1)
            World.Current.Log.Warn(Line("#ffa500", module, msg));
    }

    public static void LogError(IModule module, string msg)
    {
        if (LogLevel > 0)
            World.Current.Log.Error(Line("#f23452", module, msg));
    }

    private static string Line(string color, IModule module, string msg) => $"<color={color}><b> [{module.GetType().Name}] </b></color> - <i>\"{msg}\"</i>";
}

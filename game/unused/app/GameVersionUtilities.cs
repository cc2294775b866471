/*
 * Splits the app version at its dots, anew on each call, and reads single parts as numbers:
 * "1.4.27" gives 1, 4 and 27. A missing part throws IndexOutOfRangeException, a part that is no
 * number FormatException.
 */
using System.Globalization;
using Engine;

namespace Tuppets.App;

/// <summary>The parts of the program's version "major.minor.build".</summary>
public static class GameVersionUtilities
{
    private static string[] Parts => World.Current.System<Device>().AppVersion.Split('.');

    public static int GetMajorRelease() => int.Parse(Parts[0], CultureInfo.InvariantCulture);

    public static int GetMinorRelease() => int.Parse(Parts[1], CultureInfo.InvariantCulture);

    public static int GetCurrentBuildNumber() => int.Parse(Parts[2], CultureInfo.InvariantCulture);

    /// <summary>"major.minor".</summary>
    public static string GetGameRelease() => Parts[0] + "." + Parts[1];
}

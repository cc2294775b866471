using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tuppets.Tests;

/// <summary>Numbers are written alike on every machine, as the programs see to at their start.</summary>
internal static class SameNumbers
{
    [ModuleInitializer]
    internal static void Begin() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
}

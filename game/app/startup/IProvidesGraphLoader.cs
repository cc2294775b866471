using Tuppets.Core;

namespace Tuppets.App;

/// <summary>A service that doesn't read its manifest element itself but holds the one that does.</summary>
public interface IProvidesGraphLoader
{
    IGraphLoader? GraphLoader { get; }
}

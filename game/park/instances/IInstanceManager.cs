using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>Knows the loaded parks and which of them the game works on.</summary>
public interface IInstanceManager
{
    Instance Own { get; }

    Instance? Friend { get; }

    /// <summary>The friend's park from the start of a visit on.</summary>
    Instance Current { get; }

    bool IsOwn { get; }

    bool Switching { get; }

    /// <summary>That of the level loaded last that has one.</summary>
    FocusAndSpawnComponent? FocusAndSpawnComponent { get; }

    /// <summary>Where the level wants the view; none before one is loaded.</summary>
    Cell? GetFocusCell();
}

using Tuppets.Core;

namespace Tuppets.View;

/// <summary>The mode in which the player finds a place for a new object that costs nothing.</summary>
public interface IFreePlacementMode : IInputMode
{
    /// <summary>Gets the object at its place. Whoever started the mode tells the server.</summary>
    Action<GameEntity>? OnSubmit { get; set; }

    Action? OnDecline { get; set; }
}

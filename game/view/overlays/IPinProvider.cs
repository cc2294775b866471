using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Whoever shows pins over an entity.</summary>
public interface IPinProvider
{
    GameEntity Entity { get; }
}

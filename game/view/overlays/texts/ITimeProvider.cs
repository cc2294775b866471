using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>A module of an entity that is busy until some time.</summary>
public interface ITimeProvider
{
    /// <summary>None while nothing goes on.</summary>
    EpochTime? CompletionTime { get; }

    GameEntity Owner { get; }
}

namespace Tuppets.Villagers;

/// <summary>A villager's module that knows whether it wants a home of its own.</summary>
public interface INeedsHome
{
    /// <summary>Until it has one, it isn't counted among those who wait for work.</summary>
    bool HasNeed { get; }
}

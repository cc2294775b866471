namespace Tuppets.Tutorial;

/// <summary>Lets the player help with the work at an entity by tapping it.</summary>
public interface IPlayerHelpModule
{
    /// <summary>The player is tapping.</summary>
    bool InUse();
}

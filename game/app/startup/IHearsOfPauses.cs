namespace Tuppets.App;

/// <summary>A service that acts when the player leaves the game for a while, and when the player comes back.</summary>
public interface IHearsOfPauses
{
    void OnGamePaused(bool paused);
}

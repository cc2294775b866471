namespace Tuppets.Core;

/// <summary>Takes part in every frame without being a scene component.</summary>
public interface IUpdatable
{
    /// <summary>Hands over the updater; whoever wants to be updated adds itself to it.</summary>
    void SetUpdater(IUpdater updater);

    /// <returns>False to leave the updater.</returns>
    bool TimedUpdate(float dtime);
}

/*
 * Contract for a frame loop that passes the elapsed time to the IUpdatable objects added to it.
 */
namespace Tuppets.Core;

public interface IUpdater
{
    void AddUpdatable(IUpdatable updatable);

    void RemoveUpdatable(IUpdatable updatable);

    void Update(float dtime);
}

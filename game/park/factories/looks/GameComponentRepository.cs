using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>The parts from which the pictures of park objects are put together.</summary>
public class GameComponentRepository : Definitions<string, GameObjectComponentDefinition>, IProvidesGraphLoader
{
    IGraphLoader IProvidesGraphLoader.GraphLoader => new GameComponentLoader(this);

    public void Add(string key, GameObjectComponentDefinition component) => AddDefinition(key, component);
}

using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>Makes guides by their names. The content describes none: tasks and hints lead the player.</summary>
public class TutorialFactory(IMessageBus messageBus) : IGraphLoader
{
    private readonly Dictionary<string, Func<IMessageBus, ITutorial>> _makers = [];

    public void Register(string name, Func<IMessageBus, ITutorial> make) => _makers[name] = make;

    /// <returns>None for a name that nobody has registered.</returns>
    public ITutorial? Create(string name) => _makers.GetValueOrDefault(name)?.Invoke(messageBus);

    public void Load(IGraphSerializer element) => Logger.Log("[Tutorial]Guides in the content are passed over.", LogLevel.Warning);
}

using Engine;

namespace Tuppets.Core;

/// <summary>The scene templates that content has brought, by name.</summary>
public class PrefabRepository(IMessageBus messageBus) : Definitions<string, Template>
{
    public void Add(string p, Template template)
    {
        AddDefinition(p, template);
        messageBus.Publish(new ResourceMessage(this, p));
    }
}

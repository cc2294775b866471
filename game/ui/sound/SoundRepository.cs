using System.Collections;
using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>The sounds that have been loaded, by name.</summary>
public class SoundRepository(IMessageBus messageBus) : Definitions<string, Sound>
{
    public void Add(string name, Sound clip)
    {
        AddDefinition(name, clip);
        messageBus.Publish(new ResourceMessage(this, name));
    }
}

/// <summary>Keeps what has been loaded for the resource type "sound".</summary>
public class SoundResourceTypeHandler(SoundRepository soundRepository) : IResourceTypeHandler
{
    public Type AssetType => typeof(Sound);

    public IEnumerator Handle(ResourceDefinition def, object? data)
    {
        // A file that is missing has been told of by its loader.
        if (data is Sound clip)
            soundRepository.Add(def.name, clip);
        yield break;
    }
}

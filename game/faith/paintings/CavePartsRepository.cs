using Engine;
using Tuppets.Core;

namespace Tuppets.Faith;

/// <summary>The pictures of the parts of cave paintings, by the parts' ids. They are loaded theme by theme.</summary>
public class CavePartsRepository(IMessageBus messageBus, IResourceManager resourceManager) : Definitions<string, Texture>
{
    private readonly HashSet<PaintingThemes> _requestedThemes = [];

    public void Add(string p, Texture tex)
    {
        AddDefinition(p, tex);
        messageBus.Publish(new ResourceMessage(this, p));
    }

    public void LoadTheme(PaintingThemes theme)
    {
        if (_requestedThemes.Add(theme))
            resourceManager.LoadResource("caveparts_" + theme.ToString().ToLowerInvariant());
    }
}

using System.Collections;
using Engine;

namespace Tuppets.Core;

/// <summary>Keeps scene templates: those of a folder by their own names, a single one by "resource.name".</summary>
public class PrefabTypeHandler(PrefabRepository prefabRepository) : IResourceTypeHandler
{
    public Type AssetType => typeof(Template);

    public IEnumerator Handle(ResourceDefinition def, object? data)
    {
        if (data is IEnumerable templates)
        {
            foreach (Template template in templates)
                prefabRepository.Add(template.Name, template);
        }
        else if ((Template?)data is { } template)
        {
            prefabRepository.Add(def.name + "." + template.Name, template);
        }
        yield break;
    }
}

namespace Tuppets.Core;

/// <summary>Fetches a resource and hands its data to the definition's type handler.</summary>
public interface IResourceLoader
{
    void LoadResource(ResourceDefinition def);
}

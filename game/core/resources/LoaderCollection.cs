namespace Tuppets.Core;

/// <summary>Gives each child element to the loader of its name. Elements without one are skipped.</summary>
public class LoaderCollection : IGraphLoader
{
    private readonly Dictionary<string, IGraphLoader> _loaders = [];

    public void AddLoader(string elementName, IGraphLoader loader) => _loaders[elementName] = loader;

    public void RemoveLoader(string elementName) => _loaders.Remove(elementName);

    public void Load(IGraphSerializer data)
    {
        foreach (var element in data.GetChildNodes("*"))
        {
            if (_loaders.TryGetValue(element.Name, out var loader))
                loader.Load(element);
        }
    }
}

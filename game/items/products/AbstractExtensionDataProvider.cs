namespace Tuppets.Items;

/// <summary>Keeps the records that features attach, in the order in which they came.</summary>
public abstract class AbstractExtensionDataProvider<TExtension> : IExtensionDataProvider
    where TExtension : class, IExtensionData
{
    private readonly List<TExtension> _extensionData = [];

    public virtual bool HasExtensionData<T>()
        where T : class, IExtensionData => GetExtensionData<T>() != null;

    public virtual T? GetExtensionData<T>()
        where T : class, IExtensionData
    {
        // PERF: asked for every product of a list, many times a second.
        foreach (var data in _extensionData)
        {
            if (data is T found)
                return found;
        }
        return null;
    }

    public virtual void AddExtensionData(TExtension? data)
    {
        if (data == null)
            return;
        if (_extensionData.Contains(data))
            throw new ArgumentException($"already added extension data of type: {data.GetType().Name}", nameof(data));
        _extensionData.Add(data);
    }
}

namespace Tuppets.Items;

/// <summary>What a feature knows of a product beyond the common members.</summary>
public interface IExtensionData;

public interface IExtensionDataProvider
{
    bool HasExtensionData<T>()
        where T : class, IExtensionData;

    /// <summary>The first attached record of that type, or none.</summary>
    T? GetExtensionData<T>()
        where T : class, IExtensionData;
}

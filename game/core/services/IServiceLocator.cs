namespace Tuppets.Core;

/// <summary>Gives services by type. One that nobody registered comes back as null, whatever the return type says.</summary>
public interface IServiceLocator
{
    bool HasService<T>();

    bool HasService<T>(string? key);

    T GetService<T>();

    T GetService<T>(string? key);

    object? GetInstance(Type? service, string? key);

    void RegisterSingleton<TService, TImplementation>(string? key = null, TImplementation? singleton = null)
        where TImplementation : class, TService;
}

namespace Tuppets.Core;

/// <summary>One registration of the service container.</summary>
public class ContainerEntry(Type service, string? key)
{
    public Type Service { get; } = service;

    public string? Key { get; } = key;

    public Func<ServiceManager, object?>? FactoryMethod { get; set; }
}

namespace Tuppets.App;

/// <summary>How a service of the list comes to be.</summary>
public enum ServiceKind
{
    Singleton,
    PerRequest,
    Alias,
}

/// <summary>One row of the composition: the service asked for and the class, or the other service, that serves.</summary>
public sealed record ServiceRow(Type Service, Type Implementation, ServiceKind Kind);

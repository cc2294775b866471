namespace Tuppets.App;

/// <summary>How a service of the list comes to be.</summary>
public enum ServiceKind
{
    Singleton,
    PerRequest,
    Alias,
}

/// <summary>
/// One row of the composition: the service asked for and the class that serves. Both are names, so that a feature joins by
/// having its classes; names that two features share are written with their namespace.
/// </summary>
public sealed record ServiceRow(string Service, string Implementation, ServiceKind Kind = ServiceKind.Singleton);

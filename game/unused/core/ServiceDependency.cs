/*
 * Notes the name of a service on any code element; it only stores the name.
 */
namespace Tuppets.Core;

[AttributeUsage(AttributeTargets.All)]
public sealed class ServiceDependency(string serviceName) : Attribute
{
    public readonly string serviceName = serviceName;
}

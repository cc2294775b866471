namespace Tuppets.Faith;

public interface IContainerManager
{
    IEnumerable<VOContainerTemplate> ContainerTemplates { get; }
}

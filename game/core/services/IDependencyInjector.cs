/*
 * Supplies dependencies to an object that already exists, after its constructor.
 */
namespace Tuppets.Core;

public interface IDependencyInjector
{
    void InjectDependencies(object instance);
}

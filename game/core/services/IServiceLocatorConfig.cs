/*
 * Fills a ServiceManager with registrations; the manager's constructor calls it and passes itself.
 */
namespace Tuppets.Core;

public interface IServiceLocatorConfig
{
    void ConfigureServiceLocator(ServiceManager locator);
}

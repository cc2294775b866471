/*
 * Implemented by classes that are handed the configuration to read.
 */
namespace Tuppets.Core;

public interface IConfigurable
{
    void Configure(IConfig config);
}

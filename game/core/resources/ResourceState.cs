/*
 * Tracks loading; Unloaded is zero, hence the state of a new definition.
 */
namespace Tuppets.Core;

public enum ResourceState
{
    Unloaded,
    Loading,
    Loaded,
}

/*
 * Tells a debug handler what is reported, each kind its own bit.
 */
namespace Tuppets.Agents;

public enum PathFinderNodeType
{
    Start = 1,
    End = 2,
    Open = 4,
    Close = 8,
    Current = 16,
    Path = 32,
}

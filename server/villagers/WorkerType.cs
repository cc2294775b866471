/*
 * Tells kinds of villagers apart; records store the number, so the order must stay.
 */
namespace Tuppets.Server.Villagers;

public enum WorkerType
{
    Start,
    External,
    Born,
}

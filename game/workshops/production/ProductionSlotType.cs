/*
 * Numbers the kinds of slot explicitly, so reordering the names doesn't change their values.
 */
namespace Tuppets.Workshops;

public enum ProductionSlotType
{
    Normal = 0,
    Upgrade = 1,
    Premium = 2,
}

/*
 * The kind of a research slot, carried by slots and their templates.
 */
namespace Tuppets.Workshops;

public enum ResearchSlotType
{
    Normal = 0,
    Upgrade = 1,
    Premium = 2,
}

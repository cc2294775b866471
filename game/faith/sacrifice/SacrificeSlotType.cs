/*
 * Names the kinds of slot; Normal, being 0, is also what an unset Type holds.
 */
namespace Tuppets.Faith;

public enum SacrificeSlotType
{
    Normal = 0,
}

/*
 * Describes a slot by number, type, lock and price, without any progress.
 */
using Tuppets.Shop;

namespace Tuppets.Faith;

public class VOSacrificeSlotTemplate
{
    public int Id { get; set; }

    public SacrificeSlotType Type { get; set; }

    public bool Locked { get; set; }

    public VOPrice? Price { get; set; }
}

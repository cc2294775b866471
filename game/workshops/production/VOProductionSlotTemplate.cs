/*
 * Describes a slot's starting terms: its kind, lock and optional price.
 */
using Tuppets.Shop;

namespace Tuppets.Workshops;

public class VOProductionSlotTemplate
{
    public int Id { get; set; }

    public ProductionSlotType Type { get; set; }

    public bool Locked { get; set; }

    public VOPrice? Price { get; set; }
}

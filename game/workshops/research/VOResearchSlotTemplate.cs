/*
 * Plain data for a slot: id, kind, lock and optional price.
 */
using Tuppets.Shop;

namespace Tuppets.Workshops;

public class VOResearchSlotTemplate
{
    public int Id { get; set; }

    public ResearchSlotType Type { get; set; }

    public bool Locked { get; set; }

    public VOPrice? Price { get; set; }
}

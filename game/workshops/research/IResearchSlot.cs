/*
 * Describes a work slot for one idea. Research and ResearchId belong together and should be set
 * and cleared as a pair.
 */
using Tuppets.Shop;

namespace Tuppets.Workshops;

public interface IResearchSlot : IWorkSlot
{
    bool Locked { get; }

    string? ResearchId { get; set; }

    IResearch? Research { get; set; }

    ResearchSlotType Type { get; }

    VOPrice? Price { get; }

    bool MayResearch { get; }

    /// <summary>Nothing, in the currency of that price.</summary>
    VOPrice GetAcceleratePrice(IPrice basePrice);
}

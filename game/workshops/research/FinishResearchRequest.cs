/*
 * Describes the purchase that finishes a research early, with the price and slot handled by the
 * shared request.
 */
using Tuppets.Shop;

namespace Tuppets.Workshops;

public class FinishResearchRequest(IBasePrice price, IResearchSlot slot) : FinishSlotRequest<FinishResearchRequest>(price, slot)
{
    public const string BUY_OPTION = "finish_research_base";

    public override string CommandName => "buyFinishResearch";
}

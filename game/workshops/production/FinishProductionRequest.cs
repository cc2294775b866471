/*
 * Gives the shared request for finishing a slot the command name for production.
 */
using Tuppets.Shop;

namespace Tuppets.Workshops;

public class FinishProductionRequest(IBasePrice price, IProductionSlot slot) : FinishSlotRequest<FinishProductionRequest>(price, slot)
{
    public override string CommandName => "buyFinishProduction";
}

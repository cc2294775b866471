/*
 * Starts an idea in a slot: the idea is written into the slot, the base command does the general
 * start, and the message goes out last.
 */
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Workshops;

/// <summary>Unlike a recipe, an idea stays planned while it is thought about.</summary>
public class StartResearchCommand(IResearchSlot slot, IResearch research, GameEntity building) : StartSlotCommand(slot, building)
{
    private readonly IResearchSlot _slot = slot;

    public override string CommandName => "startResearch";

    protected override IEnumerable<ProductChanged> Materials => research.ProductSources.Changes(1);

    protected override void ExecuteCommand()
    {
        (_slot.Research, _slot.ResearchId) = (research, research.Id);
        base.ExecuteCommand();
        // Listeners such as ResearchIngameInfo redraw from the slot, so it must hold the idea by
        // now.
        MessageBus.Publish(new ResearchStartedMessage(this, _slot));
    }

    protected override void AddJob(Dictionary<string, object?> data) => data.Add("research_id", research.Id);
}

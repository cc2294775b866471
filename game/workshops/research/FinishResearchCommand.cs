/*
 * Ends a research and gives out its results in two steps. ExecuteCommand publishes the message by
 * which ResearchManager records the idea, and OnCommandAdded counts it, grants the rewards and
 * empties the slot.
 */
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Workshops;

/// <summary>The tribe knows an idea from now on, and gets what comes with it.</summary>
public class FinishResearchCommand(IResearchSlot slot, GameEntity building) : EndSlotCommand(slot, building)
{
    private readonly IResearchSlot _slot = slot;
    /// <summary>
    /// Taken when the command is made, so it outlasts the emptying of the slot. The slot must hold
    /// an idea by then.
    /// </summary>
    private readonly IResearch _research = slot.Research!;

    public override string CommandName => "finishResearch";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        MessageBus.Publish(new ResearchFinishedMessage(this, _research.Id));
        RemovePanel<ResearchIngameInfo>();
    }

    protected override void OnCommandAdded()
    {
        ServiceLocator.Get<IStatistics>().IncrementStat(_research.Id + ResearchManager.STAT_RESEARCHED, 1);
        ServiceLocator.Get<IRewardManager>().GrantRewards(_research.Rewards);
        (_slot.Research, _slot.ResearchId) = (null, null);
        base.OnCommandAdded();
    }
}

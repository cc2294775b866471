/*
 * Puts the chosen idea into the slot, marks it as planned and shows its panel.
 * ResearchManager.StartResearch later takes the idea from the slot.
 */
using Tuppets.Core;

namespace Tuppets.Workshops;

/// <summary>An idea is chosen. Nothing is spent yet.</summary>
public class PlanResearchCommand(IResearchSlot slot, IResearch research, GameEntity building) : SlotCommand(slot, building)
{
    private readonly IResearchSlot _slot = slot;

    public override string CommandName => "planResearch";

    protected override void ExecuteCommand()
    {
        (_slot.Research, _slot.ResearchId, _slot.Planned) = (research, research.Id, true);
        ShowPanel<ResearchIngameInfo>();
    }

    /// <summary>
    /// The idea's id comes from the constructor's argument, so it doesn't depend on what the slot
    /// holds by now.
    /// </summary>
    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("slot_id", _slot.Id);
        data.Add("research_id", research.Id);
        data.Add("building_instance_id", _slot.BuildingInstanceId);
    }
}

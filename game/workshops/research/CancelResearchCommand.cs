using Tuppets.Core;

namespace Tuppets.Workshops;

/// <summary>An idea is given up. What went into it is lost.</summary>
public class CancelResearchCommand(IResearchSlot slot, GameEntity building) : EndSlotCommand(slot, building)
{
    private readonly IResearchSlot _slot = slot;

    public override string CommandName => "cancelResearch";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        _slot.Research = null;
        RemovePanel<ResearchIngameInfo>();
    }
}

/*
 * Chooses the research for a slot. All checks come before the slot is written, so a refusal leaves
 * the earlier plan in place. FinishResearch later reads the id stored here.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Research;

public sealed class PlanResearch() : SlotCommand(WorkSlot.Research, "research_slot")
{
    public required string research_id;

    public override object? Run()
    {
        var research = Tables.Row("researches", research_id);
        // Only started work blocks; a slot that is merely planned takes the new research in place
        // of the old.
        if (Slot.Started)
            throw new Refusal("something else is being thought about");
        var building = Building.Of(Player, building_instance_id);
        // An upgrade blocks as soon as it is planned, praying only while its slot has an end time.
        if (building.Upgrades.Any(stage => stage.Planned || stage.Started) || building.Slots(WorkSlot.Praying).Any(slot => slot.EndTime != null))
            throw new Refusal("nobody can think where others build or pray");
        if (Player.Contains("finished_research", research_id))
            throw new Refusal(research_id + " is known already");
        // Research with evolevel 5 is refused at level 4; at level 5 it passes once each
        // prerequisite is in finished_research.
        if ((int)research["evolevel"]! > Player.Level || research["prerequisites"]!.Any(known => !Player.Contains("finished_research", (string)known!)))
            throw new Refusal(research_id + " is too early");
        Slot.ResearchId = research_id;
        Slot.Planned = true;
        return null;
    }
}

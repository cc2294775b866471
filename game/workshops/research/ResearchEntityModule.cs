/*
 * Runs the building where ideas are worked on. A tap leads to the panel, the praying info or the
 * choice of an idea, depending on what goes on there. Finished slots are collected through
 * FinishResearchCommand, and each simulation update first works out whether the materials are in
 * stock.
 */
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Park;
using Tuppets.Tutorial;

namespace Tuppets.Workshops;

/// <summary>The place where the tribe thinks, as a whole.</summary>
public class ResearchEntityModule(GameEntity owner) : SlotBuildingModule<VOResearchSlot>(owner, building => building.research_slots, null)
{
    /// <summary>The one whose time is up first; none while nobody thinks.</summary>
    public VOResearchSlot? NextFinishableSlot => Slots.Where(slot => slot.CompletionTime != null).MinBy(slot => slot.CompletionTime!.GetRemainingSeconds());

    protected override Type Panel => typeof(ResearchIngameInfo);

    /// <summary>
    /// A started slot without a completion time still counts, but only when no slot has one.
    /// </summary>
    protected override VOResearchSlot? PinnedSlot => NextFinishableSlot ?? Slots.FirstOrDefault(slot => slot.Started);

    /// <summary>Does nothing while its time isn't up.</summary>
    public void Finish(MongoId slotId) => CollectIfFinished(Slots.FirstOrDefault(slot => slot.Id.Equals(slotId)));

    public override void UpdateSimulation()
    {
        // A slot without an idea is ready too: the check gives null there, and null != false is
        // true.
        foreach (var slot in Slots)
            slot.Ready = slot.Research?.ProductSources.AreInStock(1) != false;
        // Comes last, so that the base update finds the new Ready values.
        base.UpdateSimulation();
    }

    protected override void OnTapped()
    {
        // The order matters: a busy building shows its panel even if there is praying as well, and
        // the window opens only when there is neither.
        if (IsBusy)
            ShowPanel(true);
        else if (Owner.GetModule<PrayingEntityModule>() is { IsPraying: true })
            MessageBus.Publish(new ShowIngameInfoMessage(this, typeof(PrayingIngameInfo), Owner, true, null));
        else
            new ResearchWindowAction(Building).Open(this);
    }

    protected override SlotCommand MakeCollectCommand(VOResearchSlot slot) => new FinishResearchCommand(slot, Owner);
}

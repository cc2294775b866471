/*
 * Pours a potion over the batch in a workshop slot, either to shorten its time or to enlarge its
 * quantity, and notes the potion on the slot.
 */
using Tuppets.Rules;
using Tuppets.Workshops;

namespace Tuppets.Items;

public class UseProductionTimeSkipPotionCommand(IUserProduct product, IPotionEffect effect, ProductionSlotModule slotModule, string targetType)
    : AbstractUsePotionCommand(product, effect, slotModule.Slot.BuildingInstanceId, targetType)
{
    protected override void ExecuteCommand()
    {
        // Pouring depends on the skip, so a job with no time left costs no potion.
        if (SkipTime<ProductionIngameInfo>(slotModule.CompletionTime, slotModule.Owner))
            Pour(slotModule.Slot.PotionIds ??= [], slotModule.Owner);
    }
}

/// <summary>The batch grows, and takes no longer for it.</summary>
public class UseProductionOutputBoostPotionCommand(IUserProduct product, IPotionEffect effect, ProductionSlotModule slotModule, string targetType)
    : AbstractUsePotionCommand(product, effect, slotModule.Slot.BuildingInstanceId, targetType)
{
    protected override void ExecuteCommand()
    {
        var slot = slotModule.Slot;
        // Reckoned from the current quantity, so a percentage also applies to what an earlier
        // potion added.
        slot.Quantity += Magic.Enlarge(slot.Quantity, Effect.Amount, Effect.Mode != PotionMode.Absolute);
        Pour(slot.PotionIds ??= [], slotModule.Owner);
    }
}

/*
 * Writes the chosen recipe and quantity into the slot and marks it as planned, a mark that
 * StartProductionCommand clears again. The effect then waits briefly and shows the production
 * panel, provided the slot and its workshop are still there.
 */
using System.Collections;
using Engine;
using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>A recipe is chosen. Nothing is spent yet.</summary>
public class PlanProductionCommand(IProductionSlot slot, IProductConversion recipe, BuildingDataProvider building, int quantity) : SlotCommand(slot, building.Owner)
{
    private const float WindowClosingSeconds = 0.4f;

    private readonly IProductionSlot _slot = slot;

    public override string CommandName => "planProduction";

    /// <summary>
    /// The recipe and its id are set together, as Empty also clears them together; setting one
    /// alone would leave the slot contradicting itself.
    /// </summary>
    protected override void ExecuteCommand() => (_slot.ProductConversion, _slot.ProductConversionId, _slot.Planned, _slot.Quantity) = (recipe, recipe.Id, true, quantity);

    protected override IEnumerator PlayExecutionEffects()
    {
        yield return Wait.Seconds(WindowClosingSeconds);

        // The game may have been loaded anew meanwhile.
        if (_slot.IsActive() && GetEntity().GetModule<ProductionEntityModule>() != null)
            ShowPanel<ProductionIngameInfo>();
    }

    /// <summary>
    /// Recipe and amount come from the constructor's arguments, so a later change to the slot
    /// doesn't alter what is sent.
    /// </summary>
    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("building_instance_id", building.Data.id);
        data.Add("slot_id", _slot.Id);
        data.Add("product_conversion_id", recipe.Id);
        data.Add("amount", quantity);
    }
}

/*
 * Makes a paid move final. Once the command is added, the cell on which the object stands goes
 * into its record, the Placing state ends, the module clears the ground and the move is published.
 * A negative MovePrice counts as zero, as the cast to uint would make it huge.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;

namespace Tuppets.View;

/// <summary>Pays for the new place of a rock, a bush or a tree. Only that makes the move final.</summary>
public sealed class MoveMaterialSupplierRequest(MaterialSupplierDataProvider dataProvider, MoveMaterialSupplierInputMode inputMode)
    : BasePaymentRequest<MoveMaterialSupplierRequest>(new VOPrice((uint)Math.Max(0, dataProvider.Template.MovePrice), Currency.Premium), 1)
{
    public override string CommandName => "moveMaterialSupplier";

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("instance_id", dataProvider.Id);
    }

    protected override void OnCommandAdded()
    {
        base.OnCommandAdded();
        var (record, supplier) = (dataProvider.Data, dataProvider.Owner);
        // Read before the record is overwritten; the message at the end needs it.
        var old = Cell.GetCell(record.cell_x, record.cell_y, 0);
        (record.cell_x, record.cell_y) = (supplier.Spatial.Cell.X, supplier.Spatial.Cell.Y);
        supplier.CurrentState = GameEntityState.Default;
        supplier.GetModule<IPlacableModule>()?.PlacementCommit();
        dataProvider.CommitUpdate(true);
        // Keeps the mode from putting the object back when its question closes.
        inputMode.PremiumPayed = true;
        MessageBus.Publish(new GameEntityMovedMessage(this, supplier, old, supplier.Spatial.Cell));
    }
}

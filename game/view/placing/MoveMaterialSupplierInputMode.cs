/*
 * Lets the player move a supplier as the base class does, but holds the commit back until it is
 * paid. CommitInternal only opens a question; consent runs a MoveMaterialSupplierRequest, which
 * finishes the move and sets PremiumPayed. If the question closes without that, CancelInternal
 * puts the object back.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Shop;

namespace Tuppets.View;

/// <summary>Moves a rock, a bush or a tree. Before it stays at its new place the player is asked for the price.</summary>
public sealed class MoveMaterialSupplierInputMode(GameEntity entity, bool drag, IPaymentManager paymentManager) : MoveEntityInputMode(entity, drag, false)
{
    /// <summary>
    /// The start cell of the base class is private, so this one is taken at construction, before
    /// the mode moves anything.
    /// </summary>
    private readonly Cell _startCell = entity.Spatial.Cell;

    /// <summary>The new place is paid, and the object stands there.</summary>
    public bool PremiumPayed { get; set; }

    public override void TellWhyNot()
    {
        // Unflipped at its start cell the object has no reasons to tell, since FindInvalidCells
        // clears them there; hence a text of its own.
        if (Entity.Spatial.Cell == _startCell)
            Bus.Publish(ShowScrollingMessageMessage.AtPointer(this, Loca.Get("supplier_not_moved")));
        else
            base.TellWhyNot();
    }

    protected override void RenewInvalidCells()
    {
        if (Buttons is not { } buttons)
            return;
        var invalid = FindInvalidCells();
        // FindInvalidCells returns 0 cells for the unchanged start, which alone would switch the
        // button on and offer to sell a move to the same cell.
        buttons.ConfirmEnabled = invalid.Length == 0 && Entity.Spatial.Cell != _startCell;
        if (buttons.ConfirmEnabled)
        {
            Bus.Publish(new ShowValidCellsMessage(this, OccupiedCells));
            Bus.Publish(new ShowInvalidCellsMessage(this, []));
            return;
        }
        Bus.Publish(new ShowInvalidCellsMessage(this, invalid));
        Bus.Publish(new ShowValidCellsMessage(this, PlacableModule.GetValidCells(invalid)));
    }

    /// <summary>
    /// The base version isn't called, so the object stays in the Placing state while the question
    /// is open.
    /// </summary>
    protected override void CommitInternal()
    {
        var request = new MoveMaterialSupplierRequest(Entity.GetModule<MaterialSupplierDataProvider>()!, this);
        request.ShowConfirmationPopup(
            Loca.Get("popup_move_materialsupplier_title"),
            Loca.Get("popup_move_materialsupplier_content"),
            _ => paymentManager.ExecuteRequest(request),
            "berateradon",
            _ => OnQuestionClosed(),
            true);
    }

    protected override void CancelInternal()
    {
        if (IsGone)
            return;
        if (Entity.Spatial.Cell != _startCell)
            Entity.Spatial.MoveTo(_startCell);
        Entity.CurrentState = GameEntityState.Default;
        PlacableModule.PlacementCanceled();
    }

    private void OnQuestionClosed()
    {
        if (!PremiumPayed)
            CancelInternal();
    }
}

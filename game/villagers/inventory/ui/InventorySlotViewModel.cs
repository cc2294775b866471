/*
 * Draws one slot and lets its piece be dragged out. Setting Slot runs Refresh, which hides the
 * cell for null and otherwise updates picture, durability and signs. InventoryWidget fills the
 * cells and decides through LockedType which one is marked for sale. A change inside the slot
 * shows only when Refresh runs again.
 */
using Engine;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>One slot on a villager's card: empty, filled or still to be bought.</summary>
public class InventorySlotViewModel : ViewModelBehavior, IDragObjectDataProvider
{
    private const int NearlyWornOut = 20;

    private static readonly Color _warning = new(255, 176, 120);

    public ProductImage Image = null!;
    public Label Durability = null!;
    public Picture? Locked;
    public Animator? Animation;
    public SceneObject? EmptySign;
    public SceneObject? RemoveButton;

    /// <summary>Shown on the slot that is to be bought next.</summary>
    public SceneObject? ForSale;

    [NotCopied]
    public IEmployeeInventorySlot? Slot
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    [NotCopied]
    public InventoryWidget? Inventory { get; set; }

    /// <summary>"locked" for the first locked slot, "unlocked" for every other.</summary>
    [NotCopied]
    public string LockedType
    {
        get;
        set
        {
            field = value;
            ForSale?.SetActive(value == "locked");
        }
    } = "";

    public virtual Sprite? Sprite => Image.Product is { } product ? ProductUtils.GetSprite(product) : null;

    /// <summary>
    /// Null unless the slot is open and filled and the widget has a villager;
    /// InventoryWidget.Remove relies on this to do nothing for other cells.
    /// </summary>
    public virtual object? DragSource =>
        Slot is { Equipment: not null, Locked: false } slot && Inventory?.Employee is { } villager ? new InventorySlotData { Employee = villager, Slot = slot } : null;

    public virtual SceneObject? DragObjectPosition => Object;

    public virtual DragDropControle? DragControle => new(this) { ShouldScrollAtBorder = false };

    public virtual void Refresh()
    {
        Object.SetActive(Slot != null);
        // The var pattern accepts null, so an empty slot is still drawn and only a missing one
        // stops here.
        if (Slot is not { Equipment: var piece } slot)
            return;
        Image.Product = piece?.Template?.ProductTemplate;
        Durability.Object.SetActive(piece?.Template != null);
        if (piece?.Template is { } template)
        {
            // Rounded up, so a piece with a little durability left doesn't read 0%: 1 of 300 shows
            // as 1%. Exactly 20% already gets the warning colour.
            var percent = (int)MathF.Ceiling(piece.Durability / template.Durability * 100);
            Durability.Text = $"{percent}%";
            Durability.Color = percent <= NearlyWornOut ? _warning : Color.White;
        }
        Locked?.Object.SetActive(slot.Locked);
        // A locked slot shows its lock instead of the empty sign.
        EmptySign?.SetActive(piece == null && !slot.Locked);
        RemoveButton?.SetActive(piece != null);
    }

    public void Animate() => Animation?.Play("InventorySlot");
}

using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>A rock, a bush or a tree: something to harvest. What is built over it hides it.</summary>
public class MaterialSupplierDataProvider : ParkObjectDataProvider<VOMaterialSupplierTemplate, VOMaterialSupplier>, IMaterialSupplierDataProvider, IVisualStateProvider
{
    public MaterialSupplierDataProvider(GameEntity owner, VOMaterialSupplierTemplate template, VOMaterialSupplier data)
        : base(owner, template, data, GameEntityTypeDrask.MATERIAL_SUPPLIER)
    {
        UpdateAction = "updateMaterialSupplier";
    }

    public int QuarriesLeft
    {
        get => Data.quarries_left;
        set
        {
            Data.quarries_left = value;
            RenewRenderState();
        }
    }

    public override void Hide()
    {
        base.Hide();
        Owner.CurrentState = GameEntityState.Hidden;
        Owner.Renderer.State = "hidden";
    }

    public override void Show()
    {
        base.Show();
        Owner.CurrentState = GameEntityState.Default;
        RenewRenderState();
    }

    /// <summary>The less is left, the fewer parts are seen.</summary>
    public virtual bool HasVisualState(string flag)
    {
        var share = (double)(QuarriesLeft / (float)Template.QuarryAmount);
        return flag switch
        {
            "level1" => share > 0,
            "level2" => share >= 0.3,
            "level3" => share >= 0.6,
            _ => false,
        };
    }

    /// <summary>Shows how much is left.</summary>
    public void RenewRenderState()
    {
        if (!IsHidden)
        {
            var look = Owner.Renderer;
            look.State = QuarriesLeft > 0 ? null! : look.HasState("empty_finished") ? "empty_finished" : "empty";
        }
    }
}

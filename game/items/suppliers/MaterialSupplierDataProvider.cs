/*
 * Holds the state of one harvestable supplier and keeps its look in step with it. Quarry changes,
 * showing and simulation updates end in UpdateState, which picks the renderer's state from the
 * quarries left and the time a worker still has. A hidden supplier is left alone there, so Hide
 * sets its look itself and Show asks for a fresh one. The constructor looks up the product of each
 * loot, on which the yields of this class depend.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>A rock, a bush or a tree: something to harvest. What is built over it hides it.</summary>
public partial class MaterialSupplierDataProvider : WorkingPlace<VOMaterialSupplierTemplate, VOMaterialSupplier>, IMaterialSupplierDataProvider, IVisualStateProvider, ISimulationListener
{
    public const string FinishPinType = "finish_material_supplier";

    private const string Empty = "empty";
    private const string EmptyFinished = "empty_finished";
    private const string Hidden = "hidden";
    private const string Working = "working";

    private readonly IMessageBus _bus;

    public MaterialSupplierDataProvider(GameEntity owner, VOMaterialSupplierTemplate template, VOMaterialSupplier data, IMessageBus bus, IProductManager productManager)
        : base(owner, template, data, GameEntityTypeDrask.MATERIAL_SUPPLIER)
    {
        _bus = bus;
        Pins = new JobPins(this, JobPins.FinishPin(FinishPinType)) { MissingWorker = null };
        UpdateAction = "updateMaterialSupplier";
        // Neutral factor for GetWorkerYield, set anew whenever a provider is made for the record.
        data.DropBonus = 1;
        foreach (var loot in template.Products)
            loot.ProductTemplate = productManager.GetTemplate(loot.product_id);
    }

    public int QuarriesLeft
    {
        get => Data.quarries_left;
        set
        {
            Data.quarries_left = value;
            UpdateState();
        }
    }

    public EpochTime? CompletionTime => Data.CompletionTime;

    public int CoveredByEntitiesCount
    {
        get;
        // Never below zero: one uncovering too many leaves 0, not -1.
        set => field = Math.Max(0, value);
    }

    public JobPins Pins { get; }

    public override void Hide()
    {
        HideHelp();
        Owner.GetModule<PinModule>()?.HideAllPins();
        base.Hide();
        Owner.CurrentState = GameEntityState.Hidden;
        Owner.Renderer.State = Hidden;
    }

    public override void Show()
    {
        base.Show();
        Owner.CurrentState = GameEntityState.Default;
        UpdateState();
    }

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    public virtual void UpdateSimulation()
    {
        Pins.Show(JobPins.StateOf(CompletionTime, false, false));
        UpdateState();
        CheckPotionParticleEffect();
    }

    /// <summary>The less is left, the fewer parts are seen.</summary>
    public virtual bool HasVisualState(string flag)
    {
        // 3 of 10 gives 0.3 as a float, which widened to double is slightly above 0.3, so level2
        // still holds; 2 of 10 leaves only level1.
        var share = (double)(QuarriesLeft / (float)Template.QuarryAmount);
        return flag switch
        {
            "level1" => share > 0,
            "level2" => share >= 0.3,
            "level3" => share >= 0.6,
            _ => false,
        };
    }

    private void UpdateState()
    {
        if (IsHidden || Owner?.Renderer is not { } look)
            return;
        // States not named here, such as "clicking", run on undisturbed while something is left.
        if (QuarriesLeft > 0)
        {
            // It shakes only for as long as somebody works at it.
            if (look.State is Empty or EmptyFinished or Hidden || (look.State == Working && !(CompletionTime?.GetRemainingSeconds() > 0)))
                look.State = null!;
        }
        else if (look.State == Hidden && look.HasState(EmptyFinished))
        {
            // Chosen only when a supplier that was hidden comes back empty; one that runs out in
            // sight turns to Empty and loses its help panel.
            look.State = EmptyFinished;
        }
        else if (look.State is not (Empty or EmptyFinished))
        {
            look.State = Empty;
            HideHelp();
        }
    }

    private void HideHelp() => _bus.Publish(new HideIngameInfoMessage(this, typeof(PlayerHelpIngameInfo), Owner, true));
}

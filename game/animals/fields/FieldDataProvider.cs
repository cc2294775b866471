using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>A field: what has been sown on it, and how far that has grown. It grows only while somebody works there.</summary>
public partial class FieldDataProvider : WorkingPlace<VOFieldTemplate, VOField>,
    ISimulationListener, IEntityClickedModule, IJobProvider, IPinActionHandler, ISpriteNameProvider, IVisualStateProvider, IEntityDropHandler, IRemovable
{
    public const string STATE_EMPTY = "empty";
    public const string GROWTH_0 = "level1";
    public const string GROWTH_50 = "level2";
    public const string GROWTH_100 = "level3";

    private readonly IProductManager _productManager;
    private readonly IMessageBus _bus;
    private readonly IPaymentManager _paymentManager;
    private readonly JobPins _pins;
    private string _currentGrowthState = STATE_EMPTY;

    public FieldDataProvider(GameEntity owner, VOFieldTemplate template, VOField data, IProductManager productManager, IMessageBus bus, IPaymentManager paymentManager)
        : base(owner, template, data, GameEntityTypeDrask.FIELD)
    {
        (_productManager, _bus, _paymentManager) = (productManager, bus, paymentManager);
        _pins = new JobPins(this) { HasFinishBubble = true };
        CreateAction = "createField";
        UpdateAction = "updateField";
        RemovalAction = "removeField";
        // The skills of its workers add to it again as they are linked.
        data.DropBonus = 1;
        UpdateSeedState();
    }

    public IProductTemplate? CurrentProduct => IsPlanted ? _productManager.GetTemplate(Data.CurrentSeed!) : null;

    public ISeedInfo? CurrentSeed => CurrentProduct?.GetExtensionData<ISeedInfo>();

    public EpochTime? CompletionTime => Data.CompletionTime;

    public bool IsPlanted => !string.IsNullOrEmpty(Data.CurrentSeed);

    public bool IsRipe => CompletionTime?.GetRemainingSeconds() == 0;

    public bool AvoidContextMenuWhenHandled => IsPlanted;

    public Type? ContextMenu => typeof(FieldContextMenu);

    public override IWorkingPlaceTemplate? WorkingPlaceTemplate => CurrentSeed;

    public override IWorkingPlaceData WorkingPlaceData => Data;

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.FIELD;

    public override WorkingPlaceResultType ResultType => WorkingPlaceResultType.Food;

    public override int MaxWorkers => Template.MaxWorkers;

    public HasJobResultType HasJob(IEnumerable<ActivityType> jobType) => CurrentProduct != null ? HasJobResultType.Accept : HasJobResultType.None;

    public bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus) => false;

    public override float GetWorkDuration() => CurrentSeed?.GrowthDuration ?? 0;

    public override float GetDurabilityLoss(float workTimeSeconds) => base.GetDurabilityLoss(this.CountPlainTime(GetWorkDuration(), workTimeSeconds));

    public override float GetExperienceGain(float workTimeSeconds) => base.GetExperienceGain(this.CountPlainTime(GetWorkDuration(), workTimeSeconds));

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => CurrentProduct is { } seed ? [seed.Skin] : [];

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    public virtual void UpdateSimulation()
    {
        _pins.Show(JobPins.StateOf(CompletionTime, IsPlanted, IsWorkerWalking));
        UpdateSeedState();
    }

    public bool EntityClicked(bool ownPark)
    {
        if (ownPark && IsRipe)
            _bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("work_ready"), Color.White, Owner));
        else if (ownPark && IsPlanted)
            _bus.Publish(new ShowIngameInfoMessage(this, typeof(FieldIngameInfo), Owner, true, null));
        return ownPark;
    }

    public virtual bool ProvidesSkinNameForComponent(GameObjectComponentRef component) => component.id == "crop";

    public virtual string GetSkinNameForComponent(GameObjectComponentRef component) => CurrentSeed?.Skin ?? STATE_EMPTY;

    public virtual bool HasVisualState(string flag) => flag == _currentGrowthState;

    public virtual RemovableResult Removable() => CompletionTime != null || IsPlanted ? RemovableResult.HarvestRunning : RemovableResult.Removable;

    /// <summary>Sows, or with none clears the field. Its picture and its pins follow at once.</summary>
    internal void SetSeed(string? productId)
    {
        Data.CurrentSeed = productId;
        if (productId == null)
            (Data.CompletionTime, Data.WorkBonus) = (null, 0);
        UpdateSimulation();
        _bus.Publish(new EntityStateChangedMessage(this, Owner));
    }

    private void UpdateSeedState() => _currentGrowthState = CompletionTime?.GetRemainingSeconds() switch
    {
        null => CurrentProduct == null ? STATE_EMPTY : GROWTH_0,
        0 => GROWTH_100,
        var left => left * 2 <= CurrentSeed?.GrowthDuration ? GROWTH_50 : GROWTH_0,
    };
}

using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Animals;

/// <summary>A field, which shows what has been sown on it and how far that has grown.</summary>
public class FieldDataProvider : ParkObjectDataProvider<VOFieldTemplate, VOField>, ISimulationListener, ISpriteNameProvider, IVisualStateProvider, IRemovable
{
    public const string STATE_EMPTY = "empty";
    public const string GROWTH_0 = "level1";
    public const string GROWTH_50 = "level2";
    public const string GROWTH_100 = "level3";

    private readonly IProductManager? _productManager;
    private string _currentGrowthState = STATE_EMPTY;

    public FieldDataProvider(GameEntity owner, VOFieldTemplate template, VOField data, IProductManager? productManager)
        : base(owner, template, data, GameEntityTypeDrask.FIELD)
    {
        _productManager = productManager;
        CreateAction = "createField";
        UpdateAction = "updateField";
        RemovalAction = "removeField";
        UpdateSeedState();
    }

    public IProductTemplate? CurrentProduct => string.IsNullOrEmpty(Data.CurrentSeed) ? null : _productManager?.GetTemplate(Data.CurrentSeed);

    public ISeedInfo? CurrentSeed => CurrentProduct?.GetExtensionData<ISeedInfo>();

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    public virtual void UpdateSimulation() => UpdateSeedState();

    public virtual bool ProvidesSkinNameForComponent(GameObjectComponentRef component) => component.id == "crop";

    public virtual string GetSkinNameForComponent(GameObjectComponentRef component) => CurrentSeed?.Skin ?? STATE_EMPTY;

    public virtual bool HasVisualState(string flag) => flag == _currentGrowthState;

    public virtual RemovableResult Removable() =>
        Data.CompletionTime != null || !string.IsNullOrEmpty(Data.CurrentSeed) ? RemovableResult.HarvestRunning : RemovableResult.Removable;

    private void UpdateSeedState() => _currentGrowthState = Data.CompletionTime?.GetRemainingSeconds() switch
    {
        null => CurrentProduct == null ? STATE_EMPTY : GROWTH_0,
        0 => GROWTH_100,
        var left => left * 2 <= CurrentSeed?.GrowthDuration ? GROWTH_50 : GROWTH_0,
    };
}

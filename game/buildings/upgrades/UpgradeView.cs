using Engine;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Buildings;

/// <summary>The stages of a building as cards, in a window of its own or as a view of the building's. Choosing one plans it.</summary>
public class UpgradeView : ViewModelBehavior
{
    /// <summary>Closed once a stage is chosen; none: the window in which the view lies.</summary>
    public BaseWindow? ContainerWindow;

    /// <summary>Of the window; it goes while a stage is planned or started.</summary>
    public SceneObject? ToggleUpgradeButton;

    public SwipeListConfig SwipeListConfig = null!;

    private SwipeListContentProvider<UpgradeViewModel, UpgradeInfo>? _cards;
    private UpgradeModule? _upgradeModule;
    private LockedReason _lockedReason;
    private bool _showOnlyOne;

    /// <summary>What keeps the building from being improved now.</summary>
    public enum LockedReason
    {
        None = 0,
        Production = 1,
        Pray = 2,
        Research = 3,
        Baby = 4,
        Sacrifice = 5,
    }

    /// <summary>The building's template.</summary>
    [NotCopied]
    public string BuildingId { get; set; } = "";

    [NotCopied]
    public List<UpgradeInfo> UpgradeInfos { get; private set; } = [];

    public void SetModule(UpgradeModule? module) => _upgradeModule = module;

    public void SetLockedReason(LockedReason reason) => _lockedReason = reason;

    public void SetShowOnlyOne(bool showOnlyOne) => _showOnlyOne = showOnlyOne;

    public List<UpgradeInfo> GetUpgradeInfos() => UpgradeInfos;

    public virtual void Show(BuildingDataProvider building, LockedReason reason)
    {
        BuildingId = building.Data.building_id;
        SetModule(building.Owner.GetModule<UpgradeModule>());
        SetLockedReason(reason);
        Refresh();
    }

    /// <summary>Fills the cards anew and turns to the next stage.</summary>
    public void Refresh()
    {
        if (_upgradeModule is not { } module)
            return;
        _cards ??= new(SwipeListConfig) { UpdateDelegate = ShowCard, ResetDelegate = (card, _) => card.UpgradeInfo = null };
        ToggleUpgradeButton?.SetActive(!module.Active);
        UpgradeInfos = [.. ChooseStages(module).Select(stage => new UpgradeInfo(stage, module.GetUpgrade(stage.Id), module.CurrentStage, BuildingId))];
        _cards.UpdateData(UpgradeInfos);
        SwipeListConfig.UpdateDataProvider(_cards);
        if (UpgradeInfos.FindIndex(info => !info.Upgraded) >= SwipeListConfig.ItemsPerPage)
            _cards.JumpToItem(info => !info.Upgraded);
    }

    public void OnUpgradeClicked(UpgradeViewModel card)
    {
        if (_lockedReason == LockedReason.Production)
        {
            _bus.Publish<ShowPopupMessage>(new ShowTextMessage(
                this, Loca.Get("upgrade_blocked_by_production_content"), Loca.Get("upgrade_blocked_by_production_title"), NotificationIcons.ERROR));
            return;
        }
        if (card.UpgradeInfo is { } chosen && _upgradeModule is { } module)
        {
            module.PlanUpgrade(chosen.Template);
            ViewLead.To(module.Owner, this);
        }
        CloseWindow();
    }

    public void OnAccelerateUpgrade() => _upgradeModule?.AccelerateUpgrade(CloseWindow);

    protected override void Init()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<UpgradeChangedMessage>(_ => Refresh()));
        StartTimer(1);
    }

    // Windows are kept. The next opening may be for another building, and with cards of another kind.
    protected override void DeInit()
    {
        base.DeInit();
        _cards?.GetComponents().ForEach(card => card.Object.Destroy());
        _cards?.ClearPages();
    }

    protected override void OnTimerTick()
    {
        foreach (var card in _cards?.GetComponents().Where(card => card.UpgradeInfo?.Upgrade?.CompletionTime != null) ?? [])
            card.Refresh();
    }

    /// <summary>What the player wants next stands over the building.</summary>
    private void CloseWindow() => (ContainerWindow ?? GetAbove<BaseWindow>())?.OnCloseClicked();

    private void ShowCard(UpgradeViewModel card, UpgradeInfo info, int page)
    {
        card.SetLockedReason(_lockedReason);
        card.UpgradeInfo = info;
    }

    private IEnumerable<VOUpgradeTemplate> ChooseStages(UpgradeModule module)
    {
        if (!_showOnlyOne)
            return module.Templates;
        var level = _serviceLocator.GetService<IEvoLevelProvider>().EvoLevel?.Level;
        bool IsLocked(VOUpgradeTemplate stage) => _lockedReason != LockedReason.None || level < stage.EvoLevel;
        // A stage that is done is not the next one, whatever locks the building.
        var open = module.Templates.OrderBy(stage => stage.Id, StringComparer.Ordinal).Where(stage => module.GetUpgrade(stage.Id)?.Finished != true).ToList();
        return (open.Find(stage => !IsLocked(stage) && module.GetUpgrade(stage.Id) == null) ?? open.Find(IsLocked)) is { } next ? [next] : [];
    }
}

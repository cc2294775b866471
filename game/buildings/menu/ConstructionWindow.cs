/*
 * Lists the construction plans of one category as cards and starts placing the plan that is
 * clicked. ChoosePlan settles plan and category from the window action; ShowPlan then sets the
 * tabs, fills the list and jumps to the plan. On opening, Init does the first and LateInit the
 * second, while SetWindowAction does both for a window that is already active.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Buildings;

/// <summary>What can be built: a tab for each kind, a card for each plan.</summary>
public class ConstructionWindow : BaseWindow<ConstructionWindowAction>
{
    public SwipeListConfig SwipeListConfig = null!;
    public ToggleGroup CategoryToggleGroup = null!;

    private SwipeListContentProvider<ConstructionPlanViewModel, IConstructionPlan> _pageContentProvider = null!;
    private IConstructionManager _constructionManager = null!;
    private IInputManager _inputManager = null!;
    private ConstructionCategory _currentCategory;
    private IConstructionPlan? _selectedPlan;
    /// <summary>
    /// True while ShowPlan sets the toggles itself, so their change events don't filter the list as
    /// a player's click would.
    /// </summary>
    private bool _updateToggleGroup;

    private IEnumerable<CategoryComponent> Tabs => CategoryToggleGroup.Object.AllBelow<CategoryComponent>(true);

    /// <summary>
    /// The level decides first and the time breaks ties: (2, 60) comes before (2, 300), and both
    /// before (3, 10).
    /// </summary>
    public static int SortPlans(IConstructionPlan a, IConstructionPlan b) =>
        (a.EvolutionLevel, a.ConstructionTime).CompareTo((b.EvolutionLevel, b.ConstructionTime));

    // One that is open already turns to the other plan.
    public override void SetWindowAction(BaseWindowAction? action)
    {
        base.SetWindowAction(action);
        // A window that isn't active yet gets its plan from Init and LateInit.
        if (!Object.ActiveInHierarchy)
            return;
        ChoosePlan();
        ShowPlan();
    }

    public void CategoryButtonClicked(CategoryComponent? comp)
    {
        // The argument is null when a tab is switched off. Changing tabs switches one off and
        // another on, and only the latter may filter.
        if (comp != null && !_updateToggleGroup)
            FilterByCategory(comp.Category);
    }

    public void FilterByCategory(ConstructionCategory category)
    {
        List<IConstructionPlan> plans = [.. _constructionManager.ConstructionPlans.Where(plan => plan.Category == category).Order(Comparer<IConstructionPlan>.Create(SortPlans))];
        _pageContentProvider.UpdateData(plans);
        SwipeListConfig.UpdateDataProvider(_pageContentProvider);
        // The first pages may have nothing left to build.
        if (plans.Find(BuiltObjects.MayBuild) is { } first)
            _pageContentProvider.JumpToItem(plan => plan == first);
        _currentCategory = category;
    }

    public void OnPlanClicked(SceneObject button)
    {
        if (!IsOpen || button.GetAbove<ConstructionPlanViewModel>()?.Plan is not { } plan || !plan.IsUnlocked())
            return;
        OnCloseClicked();
        ConstructionPlanPlacementInputmode.Begin(plan, false);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _constructionManager = _serviceLocator.GetService<IConstructionManager>();
        _inputManager = _serviceLocator.GetService<IInputManager>();
        // A card that is reset loses its plan, which turns it into a placeholder until UpdatePlan
        // gives it another.
        _pageContentProvider = new(SwipeListConfig) { UpdateDelegate = UpdatePlan, ResetDelegate = static (card, _) => card.Plan = null };
        foreach (var tab in Tabs)
            tab.Get<Toggle>()!.Changed += isOn => CategoryButtonClicked(isOn ? tab : null);
    }

    protected override void Init()
    {
        base.Init();
        // What is only being tried out on the ground would count as built.
        if (_inputManager.GetCurrentInputMode() is NewEntityInputMode)
            _inputManager.StopInputMode(InputModeStop.Cancel);
        ChoosePlan();
    }

    protected override void LateInit()
    {
        base.LateInit();
        if (ServiceLocator.Get<ITutorialManager>().InTutorial)
            _bus.Publish(new RefreshTutorialProviderMessage(this, "initRefresh"));
        ShowPlan();
    }

    private static void UpdatePlan(ConstructionPlanViewModel vm, IConstructionPlan data, int index)
    {
        // Must come before Plan, whose setter redraws the card and reads this.
        vm.IsBuilt = BuiltObjects.Count(data.Id) > 0;
        vm.Plan = data;
    }

    private void ChoosePlan()
    {
        _selectedPlan = _constructionManager.GetPlan(_windowAction?.SelectedPlan ?? "");
        // The category of a plan that was found wins over the one asked for; with neither, the
        // Building tab is used.
        _currentCategory = _selectedPlan?.Category ?? _windowAction?.Category ?? ConstructionCategory.Building;
        // Plans that have no tab aren't for the player to choose.
        if (Tabs.All(tab => tab.Category != _currentCategory))
            (_selectedPlan, _currentCategory) = (null, ConstructionCategory.Building);
    }

    private void ShowPlan()
    {
        _updateToggleGroup = true;
        foreach (var tab in Tabs)
            tab.Get<Toggle>()!.IsOn = tab.Category == _currentCategory;
        _updateToggleGroup = false;
        // Called directly, since the tab events were held back above and the right tab may have
        // been on already, without any change.
        FilterByCategory(_currentCategory);
        // Has to follow FilterByCategory, which jumps to the first plan that may be built; this
        // jump replaces that one.
        if (_selectedPlan != null)
            _pageContentProvider.JumpToItem(plan => plan == _selectedPlan);
    }
}

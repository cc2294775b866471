/*
 * Lists the villagers in a swipe list and leads the player to the one that is tapped.
 * UpdateEmployee fills a cell and notes its page in _pages; Update compares those pages with the
 * current one each frame, so that only cells close to it keep a figure. News of changed villagers
 * rebuilds the list while the window is in use.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>Everybody who lives here. A tap on one leads to it.</summary>
public class EmployeeWindow : BaseWindow
{
    public SwipeListConfig SwipeListConfig = null!;
    public Label PopulationLimit = null!;

    private readonly Dictionary<EmployeeViewModel, int> _pages = [];
    private SwipeListContentProvider<EmployeeViewModel, IEmployee> _entries = null!;

    private static IEmployeeManager Villagers => ServiceLocator.Get<IEmployeeManager>();

    public void UpdateEmployee(EmployeeViewModel vm, IEmployee data, int index)
    {
        _pages[vm] = index;
        (vm.Employee, vm.IsInSight) = (data, IsNear(index));
    }

    /// <summary>
    /// The cell stays in _pages until the next Refresh, which does no harm: without a villager it
    /// films nobody.
    /// </summary>
    public void ResetEmployee(EmployeeViewModel vm, int index) => vm.Employee = null;

    public void EmployeeSelected(SceneObject source)
    {
        if (!IsOpen || source.GetAbove<EmployeeViewModel>() is not { } entry || entry.Entity?.GetModule<EmployeeDataProvider>() is not { } villager)
            return;
        // The former one is let go before the new one is selected, so that two are not selected at
        // once.
        EmployeeDataProvider.CurrentSelected?.Selected = false;
        entry.FocusEmployee();
        // One who works or is on the way there is only brought into view.
        if (villager is { WalkingToAssignment: false, IsWorking: false })
            villager.Selected = true;
        OnCloseClicked();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _entries = new(SwipeListConfig) { UpdateDelegate = UpdateEmployee, ResetDelegate = ResetEmployee };
    }

    protected override void Init()
    {
        base.Init();
        Refresh();
        AddSubscribtionForCleanup(_bus.Subscribe<EmployeesChangedMessage>(_ => Refresh()));
    }

    protected override void Update()
    {
        // With page 3 current, the cells of pages 2 to 4 are in sight.
        foreach (var (entry, page) in _pages)
            entry.IsInSight = IsNear(page);
    }

    // A swipe shows the pages on both sides.
    private bool IsNear(int page) => Math.Abs(page - _entries.CurrentPageIndex) <= 1;

    private void Refresh()
    {
        // The provider fills the cells anew, and old page numbers may no longer fit.
        _pages.Clear();
        _entries.UpdateData([.. Villagers.GetEmployees()]);
        SwipeListConfig.UpdateDataProvider(_entries);
        PopulationLimit.Text = $"{Villagers.GetCurrentPopulation()} / {ServiceLocator.Get<IEvoLevelProvider>().EvoLevel?.PopulationLimit}";
    }
}

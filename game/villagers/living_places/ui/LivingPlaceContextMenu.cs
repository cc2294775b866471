/*
 * Fills the menu of one home and closes it when the player turns elsewhere. Init splits the family
 * into the couple and the others, fills a list for each, and sets the icon, the learning bonus and
 * the upgrade button. It then subscribes to entity selection and input mode changes, which both
 * end in a HideContextMenuMessage. The bus subscription is registered for cleanup, while DeInit
 * removes the input handler itself.
 */
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Who lives in a home, how well they learn there, and the way to a better one.</summary>
public class LivingPlaceContextMenu : ContextMenuBase
{
    public ListConfig ListConfig = null!;
    public ListConfig ParentListConfig = null!;
    public Picture BuildingIcon = null!;
    public Label ExperienceBonus = null!;
    public Button UpgradeButton = null!;

    /// <summary>For a template that shows the next stage itself instead of opening the window.</summary>
    public UpgradeView? UpgradeView;

    /// <summary>Stands in for the lists while nobody lives here.</summary>
    public SceneObject Nobody = null!;

    private BuildingDataProvider _buildingData = null!;
    /// <summary>
    /// Null until Init has run, so DeInit can also be called before that.
    /// </summary>
    private IInputManager? _input;

    private static IMessageBus Bus => ServiceLocator.Get<IMessageBus>();

    public override void Init()
    {
        base.Init();
        _buildingData = Entity!.GetModule<BuildingDataProvider>()!;
        var family = _buildingData.Data.FamilyInfo!;
        var villagers = ServiceLocator.Get<IEmployeeManager>();
        // Ids without a villager are dropped here but stay as null in the next list, where
        // UpdateEmployee logs them. With a couple A and B and employees A, B and C, the parents'
        // list gets A and B, the other one C.
        var couple = family.Couple.Select(id => villagers.GetEmployee(id)).OfType<IEmployee>().ToArray();
        Fill(ListConfig, [.. family.Employees.Select(id => villagers.GetEmployee(id)).Where(villager => !couple.Contains(villager))]);
        Fill(ParentListConfig, couple);
        Nobody.SetActive(family.Employees.Count == 0);
        // The upgrade icon is looked up with the stage less one; when there is none, the
        // construction plan's icon is used.
        BuildingIcon.Sprite = IconUtils.GetLivingPlaceUpgradeIcon(_buildingData.Template.id, _buildingData.UpgradeStage - 1) ?? VOConstructionPlan.GetIcon(_buildingData.Template.construction_plan_id, true);
        // Shown as a percentage of normal learning, so a factor of 1.25 reads 125.
        ExperienceBonus.Text = $"{MathF.Round(100 * LivingPlaceModule.ExperienceFactorOf(_buildingData))} {Loca.Get("living_place_xp_bonus_text")}";
        // With two upgrades the button shows at stages 0 and 1 and goes at stage 2. A template
        // without upgrades compares as false, which hides it.
        UpgradeButton.Object.SetActive(_buildingData.Template.upgrades?.Count > _buildingData.UpgradeStage);

        // It goes when the player turns to something else.
        AddSubscribtionForCleanup(Bus.Subscribe<GameEntitySelectedMessage>(OnTapped));
        _input = ServiceLocator.Get<IInputManager>();
        _input.OnInputModeChanged += OnInputModeChanged;
    }

    public override void DeInit() => _input?.OnInputModeChanged -= OnInputModeChanged;

    public void OnShowUpgradeWindow() =>
        Bus.Publish(new Navigate(this, typeof(UpgradeWindow), NavigateAction.Show, WindowMode.RessourcesUsable, new UpgradeWindowAction(_buildingData, true)));

    public void ShowUpgrade()
    {
        UpgradeView?.Object.SetActive(true);
        UpgradeView?.SetShowOnlyOne(true);
        // A stored completion time is enough to lock the upgrade, even when it has already run
        // out.
        UpgradeView?.Show(_buildingData, _buildingData.Data.FamilyInfo?.BabyCompletionTime != null ? UpgradeView.LockedReason.Baby : UpgradeView.LockedReason.None);
    }

    /// <summary>
    /// An empty list is hidden but still updated, so its provider receives the empty array as well.
    /// </summary>
    private static void Fill(ListConfig list, IEmployee?[] villagers)
    {
        list.Object.SetActive(villagers.Length > 0);
        new ListProvider<IEmployee?, EmployeeViewModel>(list) { UpdateDelegate = UpdateEmployee }.UpdateData(villagers);
    }

    private static void UpdateEmployee(EmployeeViewModel vm, IEmployee? data)
    {
        vm.Employee = data;
        if (data == null)
            Logger.Log("Employee is null", LogLevel.Warning);
    }

    private void OnTapped(GameEntitySelectedMessage message)
    {
        // Selecting this same home again leaves its menu open.
        if (message.GameEntity != Entity)
            OnInputModeChanged(this, EventArgs.Empty);
    }

    private void OnInputModeChanged(object? sender, EventArgs e) => Bus.Publish(new HideContextMenuMessage(this, GetType()));
}

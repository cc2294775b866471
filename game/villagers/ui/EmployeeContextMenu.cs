using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>The card of the selected villager. While it has no work, the next tap on the park tells it where to go.</summary>
public partial class EmployeeContextMenu : ViewModelBehavior
{
    // In its last moment a job is no longer called off: the server may count it as done.
    private const int LastSeconds = 2;

    public Label EmployeeName = null!;
    public SceneObject AssignmentInfo = null!;
    public SceneObject Question = null!;
    public InventoryWidget? Inventory;
    public UIGameEntityView GameEntityView = null!;
    public EmployeeXpBar EmployeeXpBar = null!;
    public Label Level = null!;
    public SceneObject? UpgradePulseEffect;
    public SceneObject? LvlUpImage;
    public SceneObject? SkillImage;
    public SwipeListConfig SkillSwipeList = null!;

    private EmployeeDataProvider? _selectedEmployee;
    private SwipeListContentProvider<SkillViewModel, ISkill>? _skills;
    private FigurePreview? _figure;

    private static IInputManager Input => ServiceLocator.Get<IInputManager>();

    /// <summary>None without work, or while it has no end.</summary>
    private long? SecondsOfWork => _selectedEmployee?.CurrentAssignment?.WorkingPlace.WorkingPlaceData?.CompletionTime?.GetRemainingSeconds();

    public void CancelWork()
    {
        if (_selectedEmployee is not { CurrentAssignment: { } assignment } villager || SecondsOfWork < LastSeconds)
            return;
        new UnassignEmployeeCommand(assignment, villager).Execute();
        updateInfo();
    }

    /// <summary>Goes to where the villager is.</summary>
    public void EmployeeDetailClick()
    {
        if (_selectedEmployee?.Owner.Spatial.Cell is { } cell)
            _bus.Publish(new FocusTransformMessage(new Vector3(cell.X, 0, -cell.Y), this));
    }

    public void ShowSkillPopup() => _selectedEmployee?.Owner.GetModule<SkillModule>()?.ShowSkillPopup();

    /// <summary>Lets the villager go.</summary>
    public void OnCloseClicked() => _selectedEmployee?.Selected = false;

    public void SelectEmployee(EmployeeDataProvider? employee)
    {
        _selectedEmployee = employee;
        RefreshInventory();
        if (employee != null)
            UpdateExperienceInfos(employee.Employee.Experience);
    }

    public void RefreshInventory() => Inventory?.Employee = _selectedEmployee?.Employee;

    public void ShowContextMenu()
    {
        EmployeeName.Text = _selectedEmployee!.Employee.Name?.Translation ?? "";
        Object.SetActive(true);
        RebuildFigure();
        updateInfo();
        _bus.Publish(new EmployeeContextMenuOpenedMessage(this));
    }

    /// <param name="triggeredByMessage">False: the villager is still selected, and is let go.</param>
    public void CloseContextMenu(bool triggeredByMessage)
    {
        if (!triggeredByMessage)
            _selectedEmployee?.Selected = false;
        Hide();
        _bus.Publish(new EmployeeContextMenuClosedMessage(this));
    }

    public void updateInfo()
    {
        if (_selectedEmployee?.Employee is not { } villager)
            return;
        ShowWork();
        UpdateExperienceInfos(villager.Experience);
        _skills ??= new(SkillSwipeList) { UpdateDelegate = UpdateSkill, ResetDelegate = ResetSkill };
        // What it is good at comes first: only a few are seen at a time.
        _skills.UpdateData(villager.Skills.OrderByDescending(skill => skill.Level + skill.LevelBuff));
        SkillSwipeList.UpdateDataProvider(_skills);
    }

    public void UpdateExperienceInfos(IExperienceInfo experience)
    {
        var levels = ServiceLocator.Get<IExperienceLevelProvider>();
        EmployeeXpBar.UpdateProgress(experience, levels.GetExperienceLevelInfo(experience.Level), levels.GetExperienceLevelInfo(experience.Level + 1));
        Level.Text = experience.Level.ToString(CultureInfo.InvariantCulture);
        UpgradePulseEffect?.SetActive(experience.Points > 0);
        LvlUpImage?.SetActive(experience.Points > 0);
        SkillImage?.SetActive(experience.Points == 0);
    }

    public void UpdateSkill(SkillViewModel vm, ISkill skill, int index) => vm.Skill = skill;

    public void ResetSkill(SkillViewModel vm, int index) => vm.Skill = null;

    protected override void Start() => Object.SetActive(_selectedEmployee != null);

    protected override void Init()
    {
        RefreshInventory();
        StartTimer(1);
    }

    protected override void Update() => ShowQuestion();

    protected override void OnTimerTick() => ShowWork();

    private void ShowWork()
    {
        AssignmentInfo.SetActive(_selectedEmployee is { IsAssigned: true } && SecondsOfWork is null or > 0);
        ShowQuestion();
    }

    /// <summary>Not while the player's taps are for a potion or a spell.</summary>
    private void ShowQuestion() => Question.SetActive(_selectedEmployee is { IsAssigned: false } && IEmployeeAssignmentInputMode.Waiting != null);

    /// <summary>The villager is forgotten first: what hides with the card sends news that would close it again.</summary>
    private void Hide()
    {
        _selectedEmployee = null;
        _figure?.Dispose();
        _figure = null;
        Object.SetActive(false);
        RefreshInventory();
    }

    // The park rebuilds the figure on the same news.
    private IEnumerator RebuildFigureLater()
    {
        yield return null;
        RebuildFigure();
    }

    private void RebuildFigure()
    {
        _figure?.Dispose();
        _figure = FigurePreview.OfFace(GameEntityView, _selectedEmployee?.Owner);
    }
}

/// <summary>The card of the selected villager is closed.</summary>
public class EmployeeContextMenuClosedMessage(object sender) : MessageBase(sender);

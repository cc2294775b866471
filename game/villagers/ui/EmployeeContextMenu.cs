using System.Globalization;
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>The panel of the selected villager. While it has no work, the next tap on the park tells it where to go.</summary>
public class EmployeeContextMenu : ViewModelBehavior
{
    private const float FaceHeight = 0.7f;

    public Label EmployeeName = null!;
    public Label Level = null!;
    public EmployeeXpBar EmployeeXpBar = null!;
    public UIGameEntityView GameEntityView = null!;

    private readonly List<MessageSubscriptionToken> _lasting = [];
    private EmployeeDataProvider? _selectedEmployee;
    private FigurePreview? _figure;

    /// <summary>Goes to where the villager is.</summary>
    public void EmployeeDetailClick()
    {
        if (_selectedEmployee?.Owner is { } villager)
        {
            _bus.Publish(new View.FocusMessage(villager.Spatial.Cell, this, true));
        }
    }

    /// <summary>Lets the villager go.</summary>
    public void OnCloseClicked() => _selectedEmployee?.Selected = false;

    protected override void registerServices()
    {
        base.registerServices();
        // They outlast the panel's being hidden, which it is most of the time.
        _lasting.AddRange(
        [
            _bus.Subscribe<EmployeeSelectedMessage>(OnSelected),
            _bus.Subscribe<EmployeeDeselectedMessage>(_ => OnDeselected()),
            _bus.Subscribe<EmployeeGoesToWorkMessage>(OnGoesToWork),
            _bus.Subscribe<UnassignEmployeeMessage>(OnUnassigned),
            _bus.Subscribe<ExperienceChangedMessage>(OnExperienceChanged),
            _bus.Subscribe<EntityStateChangedMessage>(OnLookChanged),
            _bus.Subscribe<Navigate>(OnNavigate),
            _bus.Subscribe<DeInitializeApplicationMessage>(_ => OnDeselected()),
        ]);
    }

    protected override void OnDestroyed()
    {
        _lasting.ForEach(token => token.Dispose());
        _figure?.Dispose();
    }

    protected override void Start() => Object.SetActive(_selectedEmployee != null);

    private void OnSelected(EmployeeSelectedMessage message)
    {
        if (message.Employee == _selectedEmployee)
        {
            return;
        }
        _selectedEmployee = message.Employee;
        if (message.OpenContextMenu || Object.ActiveSelf)
        {
            ShowContextMenu();
        }
        _selectedEmployee.Say(VoiceMood.Yes);
        StartAssignment();
    }

    private void OnDeselected()
    {
        if (_selectedEmployee != null)
        {
            _selectedEmployee = null;
            CloseContextMenu();
        }
    }

    private void OnGoesToWork(EmployeeGoesToWorkMessage message)
    {
        if (message.Employee == _selectedEmployee)
        {
            _selectedEmployee = null;
            Hide();
        }
    }

    private void OnUnassigned(UnassignEmployeeMessage message)
    {
        if (message.Employee == _selectedEmployee?.Employee)
        {
            StartAssignment();
        }
    }

    private void OnExperienceChanged(ExperienceChangedMessage message)
    {
        if (message.Owner == _selectedEmployee?.Owner)
        {
            UpdateExperienceInfos(message.NewValue);
        }
    }

    private void OnLookChanged(EntityStateChangedMessage message)
    {
        if (message.Entity == _selectedEmployee?.Owner && Object.ActiveSelf)
        {
            StartRoutine(RebuildFigureLater());
        }
    }

    /// <summary>A window needs the whole screen.</summary>
    private void OnNavigate(Navigate message)
    {
        if (message.Action == NavigateAction.Show && _selectedEmployee is { } villager)
        {
            villager.Selected = false;
        }
    }

    private void ShowContextMenu()
    {
        EmployeeName.Text = _selectedEmployee!.Employee.Name?.Translation ?? "";
        Object.SetActive(true);
        RebuildFigure();
        UpdateExperienceInfos(_selectedEmployee.Employee.Experience);
        _bus.Publish(new EmployeeContextMenuOpenedMessage(this));
    }

    private void CloseContextMenu()
    {
        Hide();
        _bus.Publish(new EmployeeContextMenuClosedMessage(this));
    }

    private void Hide()
    {
        _figure?.Dispose();
        _figure = null;
        Object.SetActive(false);
    }

    private void StartAssignment()
    {
        if (_selectedEmployee is { IsAssigned: false } villager)
        {
            var input = ServiceLocator.Get<IInputManager>();
            input.StartInputMode(new EmployeeAssignmentInputMode(villager, input, _bus));
        }
    }

    // The park rebuilds the figure on the same message.
    private System.Collections.IEnumerator RebuildFigureLater()
    {
        yield return null;
        RebuildFigure();
    }

    private void RebuildFigure()
    {
        _figure?.Dispose();
        _figure = FigurePreview.Of(GameEntityView, _selectedEmployee?.Owner);
        if (_figure?.Figure.GetBelow<Figure>() is { } shown)
        {
            // Children are seen as large as their parents.
            GameEntityView.OffsetLookAt = new Vector3(0, shown.Bounds.Size.Y * FaceHeight, 0);
            GameEntityView.UpdateCamera();
        }
    }

    private void UpdateExperienceInfos(IExperienceInfo experience)
    {
        var levels = ServiceLocator.Get<IExperienceLevelProvider>();
        EmployeeXpBar.UpdateProgress(experience, levels.GetExperienceLevelInfo(experience.Level), levels.GetExperienceLevelInfo(experience.Level + 1));
        Level.Text = experience.Level.ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>The panel of the selected villager is closed.</summary>
public class EmployeeContextMenuClosedMessage(object sender) : MessageBase(sender);

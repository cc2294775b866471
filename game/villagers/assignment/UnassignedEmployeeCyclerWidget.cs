/*
 * Keeps a list of the player's idle villagers, shows their number and opens a panel with the
 * portrait of the selected one. Messages about work, game ticks and the end of loading lead to
 * UpdateList, which rebuilds the list and closes the panel when it is empty. The two cycling
 * methods refresh that list first and then hand an index to SelectEmployee, which moves the
 * selection, opens the panel and starts ShowFigure as a routine. HideFigure has to run before each
 * new start, since it stops the old routine and disposes of its figure.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Counts the villagers who have nothing to do, and selects one after the other.</summary>
public class UnassignedEmployeeCyclerWidget : ViewModelBehavior
{
    private const string OpenFlag = "IsOpen";
    private const string OpeningSound = "menu_open";
    private const string ClosingSound = "menu_close";
    private const float PaleAlpha = 0.45f;

    public Label DudeCounter = null!;
    public Label Level = null!;
    public SceneObject? Selection;
    public UIGameEntityView? GameEntityView;

    /// <summary>Behind the figure. Until that is drawn, the portrait of the card below is seen.</summary>
    public Graphic? Sky;

    public Animator Animator = null!;
    public Button? CyclerButton;

    /// <summary>On the button; pale while that does nothing.</summary>
    public Graphic? Sleeper;

    private readonly List<MessageSubscriptionToken> _lasting = [];
    private readonly List<EmployeeDataProvider> _unassignedEmployees = [];
    private FigurePreview? _figure;
    private Routine? _showing;
    private int _selectedIndex;
    /// <summary>
    /// True only while SelectEmployee swaps villagers, so that OnLetGo doesn't take the swap for
    /// the end of the selection.
    /// </summary>
    private bool _isSwitching;

    [NotCopied]
    public bool IsOpen
    {
        get => Animator.IsActiveAndEnabled && Animator.GetBool(OpenFlag);
        set
        {
            // Closing a closed panel is silent. UpdateList relies on this, as it closes the panel
            // at each game tick while nobody is idle.
            if (value != Animator.GetBool(OpenFlag))
            {
                Animator.SetBool(OpenFlag, value);
                _serviceLocator.GetService<ISoundManager>().PlaySound(value ? OpeningSound : ClosingSound, null, true);
            }
        }
    }

    public void SelectNextEmployee()
    {
        UpdateList();
        // The list may have shrunk since the last selection: with index 4 and 3 villagers left, 5
        // < 3 fails and it starts again at 0.
        SelectEmployee(_selectedIndex + 1 < _unassignedEmployees.Count ? _selectedIndex + 1 : 0);
    }

    public void SelectPreviousEmployee()
    {
        UpdateList();
        // With 5 villagers, index 0 wraps to 4. With index 4 and only 3 left, Min gives 3 and the
        // last one, 2, is taken. An empty list gives -1, which SelectEmployee turns away before
        // using it.
        SelectEmployee((_selectedIndex > 0 ? Math.Min(_selectedIndex, _unassignedEmployees.Count) : _unassignedEmployees.Count) - 1);
    }

    public void CloseEmployeeMiniMenu()
    {
        HideFigure();
        IsOpen = false;
    }

    public void FocusEmployee()
    {
        if (EmployeeDataProvider.CurrentSelected?.Owner is { } villager)
            _bus.Publish(new FocusMessage(villager.Spatial.Cell, this, true));
    }

    protected override void registerServices()
    {
        base.registerServices();
        _lasting.AddRange(
        [
            _bus.Subscribe<UnassignEmployeeMessage>(_ => UpdateList()),
            _bus.Subscribe<AssignEmployeeMessage>(_ => UpdateList()),
            _bus.Subscribe<EmployeesChangedMessage>(_ => UpdateList()),
            _bus.Subscribe<CanceledEmployeeGoesToWorkMessage>(_ => UpdateList()),
            _bus.Subscribe<GameTickMessage>(_ => UpdateList()),
            _bus.Subscribe<LoadingScreenHiddenMessage>(_ => UpdateList()),
            _bus.Subscribe<EmployeeDeselectedMessage>(_ => OnLetGo()),
            _bus.Subscribe<EmployeeGoesToWorkMessage>(_ => OnLetGo()),
            _bus.Subscribe<EntityStateChangedMessage>(OnLookChanged),
            _bus.Subscribe<MissingWorkerMessage>(OnMissingWorker),
            _bus.Subscribe<DeInitializeApplicationMessage>(_ => CloseEmployeeMiniMenu()),
        ]);
    }

    protected override void OnAwake() => UpdateList();

    protected override void OnDestroyed()
    {
        _lasting.ForEach(token => token.Dispose());
        HideFigure();
    }

    /// <summary>
    /// A villager without a living place module counts as having no need, because null is not true.
    /// </summary>
    private static bool IsIdle(EmployeeDataProvider villager) =>
        villager is { WalkingToAssignment: false, IsAssigned: false } && villager.Employee.Age < villager.Employee.LifeSpan
        && villager.Owner.GetModule<EmployeeLivingPlaceModule>()?.HasNeed() != true;

    private void OnMissingWorker(MissingWorkerMessage message)
    {
        SelectNextEmployee();
        // The list is fresh from SelectNextEmployee. The text floats over the place that asked, so
        // a sender without an owner gets none.
        if (_unassignedEmployees.Count == 0 && message.Sender is IGameEntityModule { Owner: { } place })
            _bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("nobody_is_free"), Color.White, place));
    }

    private void OnLetGo()
    {
        if (!_isSwitching)
        {
            CloseEmployeeMiniMenu();
            UpdateList();
        }
    }

    /// <summary>New clothes or a new phase of life.</summary>
    private void OnLookChanged(EntityStateChangedMessage message)
    {
        if (EmployeeDataProvider.CurrentSelected is not { } villager || message.Entity != villager.Owner || !IsOpen)
            return;
        HideFigure();
        _showing = StartRoutine(ShowFigure(villager));
    }

    private void UpdateList()
    {
        // Without a park of the player's own the list is simply empty, which also closes the panel
        // and disables the button.
        var villagers = _serviceLocator.GetService<IInstanceManager>()?.Own?.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.EMPLOYEES) ?? [];
        _unassignedEmployees.Clear();
        _unassignedEmployees.AddRange(villagers.Select(entity => entity.GetModule<EmployeeDataProvider>()).OfType<EmployeeDataProvider>().Where(IsIdle));
        if (_unassignedEmployees.Count == 0)
            CloseEmployeeMiniMenu();
        // A button that has no TutorialButton is not held back by it: null differs from false.
        CyclerButton?.Interactable = _unassignedEmployees.Count > 0 && CyclerButton.Get<TutorialButton>()?.Active != false;
        Sleeper?.Alpha = CyclerButton?.Interactable == false ? PaleAlpha : 1;
        DudeCounter.Text = _unassignedEmployees.Count.ToString(CultureInfo.InvariantCulture);
    }

    private void SelectEmployee(int index)
    {
        // The index is valid only for a list that isn't empty, and in a neighbour's park nobody is
        // selected.
        if (_unassignedEmployees.Count == 0 || !_serviceLocator.GetService<IInstanceManager>().IsOwn)
            return;
        _selectedIndex = index;
        var villager = _unassignedEmployees[index];
        // From one to the next the panel stays open.
        _isSwitching = true;
        EmployeeDataProvider.CurrentSelected?.Selected = false;
        villager.Selected = true;
        _isSwitching = false;
        IsOpen = true;
        Level.Text = villager.Employee.Experience.Level.ToString(CultureInfo.InvariantCulture);
        HideFigure();
        _showing = StartRoutine(ShowFigure(villager));
    }

    /// <summary>The panel is there a frame after it was told to open, and so is a figure that was dressed anew.</summary>
    private IEnumerator ShowFigure(EmployeeDataProvider villager)
    {
        // Waits at least one frame, then for as long as the view is inactive. A missing view ends
        // the wait after the first frame.
        do
            yield return null;
        while (GameEntityView is { Object.ActiveInHierarchy: false });
        _figure = GameEntityView is { } view ? FigurePreview.OfFace(view, villager.Owner) : null;
        yield return null;
        Sky?.Enabled = true;
    }

    private void HideFigure()
    {
        // The routine is stopped first, or it could still create a figure after this one was
        // disposed of.
        _showing?.Stop();
        Sky?.Enabled = false;
        _figure?.Dispose();
        _figure = null;
    }
}

/*
 * Shows one villager as a list cell, with any of its name, level, work, age, clothes, skills and
 * moving figure that the template has widgets for. Setting Employee redraws all but the figure.
 * The figure follows in Update, which films the villager only while the cell is in sight. A timer
 * redraws the times each second, between the ticks of the simulation. DeInit gives the figure up.
 */
using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>One villager in a list. Its template chooses what it shows of it.</summary>
public class EmployeeViewModel : ViewModelBehavior
{
    public new Label? Name;
    public UIGameEntityView? EntityView;
    public Label? Level;
    public Picture? WorkingImage;
    public SceneObject? FinishedWorkingImage;
    public SceneObject? NoWorkImage;
    public Label? AssignmentTime;
    public Label? EmployeeLifeTime;

    /// <summary>What happens after that time.</summary>
    public Label? LifeTimeCaption;

    public Picture? EmployeeLifePhaseImage;
    public SceneObject? Placeholder;
    public SceneObject? ActiveSlot;
    public PagedListConfig? InventoryPagedListConfig;
    public PagedListConfig? SkillPagedListConfig;

    /// <summary>Children are seen as large as their parents.</summary>
    public bool ShowsFace;

    private PagedListProvider<IEmployeeInventorySlot, InventorySlotViewModel>? _things;
    private PagedListProvider<ISkill, SkillViewModel>? _skills;
    private FigurePreview? _figure;
    /// <summary>
    /// Whom _figure shows. Update compares against it each frame, so that a new figure is made only
    /// when the villager changes.
    /// </summary>
    private IEmployee? _filmed;
    /// <summary>
    /// Seconds since the last tick of the simulation, taken off the time that is left.
    /// </summary>
    private int _internalSecondTimer;

    [NotCopied]
    public IEmployee? Employee
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>False while nobody can see it: each figure costs a camera.</summary>
    [NotCopied]
    public bool IsInSight { get; set; } = true;

    public GameEntity? Entity => Employee is { } villager ? ServiceLocator.Get<IEmployeeManager>().GetEmployeeEntity(villager) : null;

    public void Refresh()
    {
        ActiveSlot?.SetActive(Employee != null);
        Placeholder?.SetActive(Employee == null);
        // An empty cell keeps its old texts and lists; only the slot and the placeholder are
        // switched.
        if (Employee is not { } villager)
            return;
        Name?.Text = villager.Name?.Translation ?? "";
        Level?.Text = villager.Experience.Level.ToString(CultureInfo.InvariantCulture);
        RefreshTimes();
        RefreshInventory();
        RefreshSkills();
    }

    public void RefreshInventory()
    {
        if (InventoryPagedListConfig is not { } list)
            return;
        _things ??= new(list) { UpdateDelegate = (cell, slot) => cell.Slot = slot, ResetDelegate = cell => cell.Slot = null };
        // Slots with nothing in them are left out.
        _things.UpdateData(Employee?.Inventory?.Slots.Where(slot => slot.Equipment != null) ?? []);
    }

    public void RefreshSkills()
    {
        if (SkillPagedListConfig is not { } list)
            return;
        _skills ??= new(list) { UpdateDelegate = (cell, skill) => cell.Skill = skill, ResetDelegate = cell => cell.Skill = null };
        // A buff alone is enough: level 0 with a buff of 1 is listed, level 0 without one is not.
        _skills.UpdateData(Employee?.Skills.Where(skill => skill.Level > 0 || skill.LevelBuff > 0) ?? []);
    }

    public void FocusEmployee()
    {
        if (Entity is { } entity)
            _bus.Publish(new FocusMessage(entity.Spatial.Cell, this, true));
    }

    protected override void Init()
    {
        // Ages leap once a minute; the seconds in between are counted here.
        _internalSecondTimer = 0;
        AddSubscribtionForCleanup(_bus.Subscribe<SimTickMessage>(_ => _internalSecondTimer = 0));
        StartTimer(1);
    }

    protected override void DeInit()
    {
        base.DeInit();
        Film(null);
    }

    protected override void Update() => Film(IsInSight ? Employee : null);

    protected override void OnTimerTick()
    {
        _internalSecondTimer++;
        RefreshTimes();
    }

    private void Film(IEmployee? villager)
    {
        // Leaving before _filmed is set matters: a cell without a view never counts as filming
        // anybody.
        if (villager == _filmed || EntityView is not { } view)
            return;
        // The old figure goes first, since both would use the same view.
        _figure?.Dispose();
        _filmed = villager;
        // Entity is looked up from Employee, not from the parameter; the two agree because callers
        // pass either Employee or null.
        _figure = villager == null ? null : ShowsFace ? FigurePreview.OfFace(view, Entity) : FigurePreview.Of(view, Entity);
    }

    private void RefreshTimes()
    {
        if (Employee is not { } villager)
            return;
        ShowWork(villager);
        EmployeeLifePhaseImage?.Sprite = IconUtils.GetIcon(FormattableString.Invariant($"family/Lifephase{villager.LifePhase}"));
        var growsOlder = villager.LifePhase < LifePhase.GetLastPhase();
        LifeTimeCaption?.Text = growsOlder ? Loca.Get("employee_older_in") : Loca.Get("employee_stays_for");
        // The age at which the present phase ends, or life itself in the last phase. With an end
        // at 1000, an age of 940 and 25 seconds counted, 35 are left; a villager who isn't ageing
        // stays at 60. Below zero it is held at 0, which shows the "soon" text.
        var next = growsOlder ? LifePhase.GetStartAge(villager.LifePhase + 1) : (long)Const.Get("employee_max_lifespan");
        // Whoever works stays in its phase beyond the time.
        var left = Math.Max(0, next - (long)villager.Age - (LifeSpanModule.IsAgeing(villager) ? _internalSecondTimer : 0));
        EmployeeLifeTime?.Text = left == 0 ? Loca.Get("employee_older_soon") : DateUtils.timeSpanString(left, false);
    }

    private void ShowWork(IEmployee villager)
    {
        var place = villager.IsWorking ? villager.AssignedWorkingPlace : null;
        // Null without a place or without an end to the work, 0 once it is done. The cases below
        // rely on that difference.
        var seconds = place?.WorkingPlaceData?.CompletionTime?.GetRemainingSeconds();
        // While time is left the icon comes from the working place, and an empty string if that
        // has none. Otherwise it comes from the place the villager walks to, and is null if there
        // is none.
        var worker = Entity?.GetModule<EmployeeDataProvider>();
        // Whoever is still on the way is no longer idle.
        var icon = seconds > 0 ? place!.GetIcons(worker).FirstOrDefault() ?? "" : worker?.WalksTo?.GetIcons(worker).FirstOrDefault();
        // An empty string still counts as an icon here, and so keeps the "no work" image away
        // below.
        WorkingImage?.Object.SetActive(icon != null);
        if (icon != null)
            WorkingImage?.Sprite = IconUtils.GetIcon(icon);
        // Work without an end gives null, not 0, and so is never shown as finished.
        FinishedWorkingImage?.SetActive(seconds == 0);
        NoWorkImage?.SetActive(!villager.IsWorking && icon == null);
        AssignmentTime?.Text = seconds is long left and > 0 ? DateUtils.timeSpanString(left, false) : "";
    }
}

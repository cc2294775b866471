/*
 * Lets the player spread points over DummySkill copies, so that the villager's own skills stay
 * untouched until the confirm action runs. ProcessData makes the copies and sets the budget, and
 * Init needs both to fill the list and the texts. Each ImproveSkill raises one copy and lowers the
 * budget. Celebrate keeps the confirm action and starts CloseLater; Close then runs the action,
 * which reads UsedPointsAmount and GetChangedSkills.
 */
using System.Collections;
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>The player spends a villager's points on copies of its skills. Only the confirm button makes it true.</summary>
public class ChooseSkillNotification : VillagerNotification<ChooseSkillNotificationData>
{
    private const string LearntSound = "level-up";
    private const string PointSound = "pin";
    private const float FireworkSeconds = 1;

    public Label Title = null!;
    public Label Content = null!;
    public Label EmployeeLevel = null!;
    public SceneObject FireworkOverlay = null!;
    public Animator? ButtonAnimation;
    public UIGameEntityView EmployeeView = null!;
    public SwipeListConfig SwipeListConfig = null!;

    private readonly List<ISkill> _skills = [];
    private SwipeListContentProvider<SkillViewModel, ISkill>? _pageContentProvider;
    private ulong _skillPointsLeft;
    private Action? _confirm;

    /// <summary>
    /// With 5 points at the opening and 2 left, 3 are used.
    /// </summary>
    public ulong UsedPointsAmount => Villager.Experience.Points - _skillPointsLeft;

    private IEmployee Villager => _data!.Employee;

    public List<ISkill> GetChangedSkills() => _skills.FindAll(IsChanged);

    public void ImproveSkill(SceneObject source)
    {
        // The source may be the row itself or something inside it.
        var row = source.Get<SkillViewModel>() ?? source.GetAbove<SkillViewModel>();
        // After confirming, the copies must not change any more, because the action reads them
        // only on closing. The pattern also turns away a missing row and a row without a skill.
        if (IsClosing || _confirm != null || _skillPointsLeft == 0 || row is not { Skill.MaxLevelReached: false })
            return;
        row.Improve();
        _skillPointsLeft--;
        ServiceLocator.Get<ISoundManager>().PlaySound(PointSound, null, true);
        ButtonAnimation?.Play("Button_Wiggle");
        RefreshContent();
        // The budget is shared, so spending the last point must make all shown rows unimprovable,
        // not just this one. Rows that ResetSkill has emptied are passed over.
        foreach (var shown in _pageContentProvider!.GetComponents().Where(shown => shown.Skill != null))
            UpdateSkill(shown, shown.Skill!, 0);
    }

    /// <summary>
    /// Serves the list as its UpdateDelegate as well as ImproveSkill; the index plays no part.
    /// </summary>
    public void UpdateSkill(SkillViewModel vm, ISkill data, int index)
    {
        vm.Skill = data;
        vm.Improvable = _skillPointsLeft > 0 && !data.MaxLevelReached;
        vm.UnusedPointsAmount?.Text = _skillPointsLeft.ToString();
        vm.MarkChanged(IsChanged(data));
    }

    public void ResetSkill(SkillViewModel vm, int index) => vm.Skill = null;

    /// <summary>Lets the firework burn before the choice is made true.</summary>
    public void Celebrate(Action confirm)
    {
        // A second press would start a second countdown.
        if (_confirm != null)
            return;
        // Also marks the choice as confirmed, which locks ImproveSkill.
        _confirm = confirm;
        FireworkOverlay.SetActive(true);
        // Confirming without spending closes after the same wait, but without sound or sparks.
        if (UsedPointsAmount > 0)
        {
            ServiceLocator.Get<ISoundManager>().PlaySound(LearntSound);
            FireworkOverlay.GetBelow<SparkBurst>()?.Play();
            EmployeeView.PreviewObject?.GetBelow<HumanActorController>()?.PlayAnimation("happy", null, 0.2f);
        }
        StartRoutine(CloseLater());
    }

    /// <summary>A choice that has been confirmed holds, even if the popup is closed in the middle of the firework.</summary>
    public override void Close()
    {
        var confirm = _confirm;
        // Cleared before it is invoked, so that a further Close, from CloseLater or from the
        // action itself, can't spend the points twice.
        _confirm = null;
        confirm?.Invoke();
        base.Close();
    }

    protected override void ProcessData(ChooseSkillNotificationData data)
    {
        _skillPointsLeft = data.Employee.Experience.Points;
        _skills.Clear();
        foreach (var template in data.SkillTemplates)
        {
            // A skill not learnt yet starts at level 0.
            var own = SkillOf(template);
            _skills.Add(new DummySkill { Template = template, Level = own?.Level ?? 0, LevelBuff = own?.LevelBuff ?? 0 });
        }
    }

    protected override void Init()
    {
        base.Init();
        FireworkOverlay.SetActive(false);
        // Villager reads _data, so nothing below may run without it.
        if (_data == null)
            return;
        _pageContentProvider ??= new(SwipeListConfig) { UpdateDelegate = UpdateSkill, ResetDelegate = ResetSkill };
        _pageContentProvider.UpdateData(_skills);
        SwipeListConfig.UpdateDataProvider(_pageContentProvider);
        RefreshContent();
        ShowFigure(EmployeeView, Villager);
    }

    private ISkill? SkillOf(VOSkillTemplate template) => Villager.Skills.FirstOrDefault(skill => skill.Template == template);

    /// <summary>
    /// An unlearnt skill has no level, and no level differs from 0. Without the first test, each
    /// untouched copy at 0 would count as changed.
    /// </summary>
    private bool IsChanged(ISkill copy) => copy.Level >= 1 && SkillOf(copy.Template)?.Level != copy.Level;

    private void RefreshContent()
    {
        var (name, experience) = (Villager.Name?.Translation ?? "", Villager.Experience);
        Title.Text = name;
        EmployeeLevel.Text = $"{experience.Level}";
        if (_skillPointsLeft > 0)
            Content.Text = Loca.Get("improve_skill_popup_content", "name", name, "level", $"{experience.Level}", "points", $"{_skillPointsLeft}");
        else if (ServiceLocator.Get<IExperienceLevelProvider>().GetExperienceLevelInfo(experience.Level + 1) is { } next)
            Content.Text = Loca.Get("improve_skill_popup_content_no_points_left", "name", name, "xp", $"{next.Experience - experience.Current}", "level", $"{next.Level}");
        else
            Content.Text = Loca.Get("improve_skill_popup_content_max_level");
    }

    private IEnumerator CloseLater()
    {
        yield return Wait.Seconds(FireworkSeconds);
        Close();
    }
}

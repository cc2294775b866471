/*
 * Fills one skill cell from the skill it is given, and empties itself when it is given none.
 * Setting Skill redraws the cell through Refresh; Improve and MarkChanged then alter only the
 * button and the mark. Most widgets are optional, so a template that leaves one out simply doesn't
 * show it.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Ui;
using ProgressBar = Tuppets.Ui.ProgressBar;

namespace Tuppets.Villagers;

/// <summary>One skill of a villager. Its template chooses what it shows of it.</summary>
public class SkillViewModel : Component, IViewModel
{
    private const string IconPath = "Sprites/Icons/Skills/";

    private ISkill? _skill;

    public new Label? Name { get; set; }

    public Label? Description { get; set; }

    public Label? ProgressLabel { get; set; }

    public Label? UnusedPointsAmount { get; set; }

    public ProgressBar? Progress { get; set; }

    public Button? ImproveButton { get; set; }

    public Picture? Icon { get; set; }

    /// <summary>Shown while the level is planned and not yet learnt.</summary>
    public SceneObject? ChangedMark { get; set; }

    [NotCopied]
    public ISkill? Skill
    {
        get => _skill;
        set
        {
            _skill = value;
            Refresh();
        }
    }

    [NotCopied]
    public bool Improvable
    {
        get;
        set
        {
            field = value;
            ImproveButton?.Object.SetActive(value);
        }
    }

    public void Refresh()
    {
        Object.SetActive(_skill != null);
        if (_skill is not { Template: var template } skill)
            return;
        Name?.Text = template.Translation;
        // A skill not yet learnt has no effect of its own to tell of, so the template's general
        // text stands in at level 0.
        Description?.Text = skill.Level == 0 ? template.DescriptionTranslation : skill.DescriptionText;
        Progress?.MaxAmount = template.MaxLevel;
        Progress?.CurrentAmount = skill.Level;
        // The buff counts on both sides: level 3 of 5 with a buff of 2 reads 5/7, while the bar
        // stays at 3 of 5.
        ProgressLabel?.Text = FormattableString.Invariant($"{skill.Level + skill.LevelBuff}/{template.MaxLevel + skill.LevelBuff}");
        Icon?.Sprite = World.Assets.TryLoad<Sprite>(IconPath + template.Id);
    }

    /// <summary>Raises the copy that it shows.</summary>
    public void Improve()
    {
        // Needs a skill: without one this throws.
        _skill!.Level++;
        // Asked only after the raise, so that the button goes with the last level.
        Improvable = !_skill.MaxLevelReached;
        MarkChanged(true);
        Get<Animator>()?.Play("Bounce");
    }

    public void MarkChanged(bool isChanged)
    {
        ImproveButton?.NormalColor = isChanged ? ImproveButton.HighlightedColor : Color.White;
        ChangedMark?.SetActive(isChanged);
    }

    public void OnImproveSkill() => Binder.InvokeCore(Object, this, nameof(ChooseSkillNotification.ImproveSkill), Object);
}

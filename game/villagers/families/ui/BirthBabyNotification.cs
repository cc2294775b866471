/*
 * Fills the popup with the parents, the baby's name and points, and the time left, then counts
 * down once a second. Every way out goes through Close, which confirms the name; the data object
 * sends it only while the baby is still expected, and no more than once.
 */
using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>Tells of a baby on the way, between its parents.</summary>
public class BirthBabyNotification : VillagerNotification<BirthBabyNotificationData>
{
    public Label ParentsInfo = null!;
    public Label ChildPointsInfo = null!;
    public Label ChildNameInfo = null!;
    public Picture IconMale = null!;
    public Picture IconFemale = null!;
    public UIGameEntityView ImageFather = null!;
    public UIGameEntityView ImageMother = null!;

    private string BabyName => _data?.BabyName?.Translation ?? "";

    /// <summary>The back key takes the name too, or the next start would draw another.</summary>
    public override void Close()
    {
        _data?.Confirm();
        base.Close();
    }

    protected override void Init()
    {
        base.Init();
        if (_data is not { FamilyInfo: var family } data)
            return;
        // Needs both names: if one parent has died or has no name, the whole sentence stays empty.
        ParentsInfo.Text = data is { Mother.Name: { } mother, Father.Name: { } father }
            ? Loca.Get("birth_baby_popup_parents_info", "mother", mother.Translation, "father", father.Translation, "name", BabyName)
            : "";
        ChildPointsInfo.Text = Loca.Get("birth_baby_popup_points_info", "name", BabyName, "points", family.BabySkillPoints.ToString(CultureInfo.InvariantCulture));
        ShowTime();
        ShowFigure(ImageFather, data.Father);
        ShowFigure(ImageMother, data.Mother);
        IconMale.Object.SetActive(family.BabyGender == Gender.Male);
        IconFemale.Object.SetActive(family.BabyGender == Gender.Female);
        StartTimer(1);
    }

    protected override void OnTimerTick()
    {
        // Closes when the time is up, and also when the home no longer expects a baby. IsCurrent
        // is tested first because the completion time is cleared at birth.
        if (_data is { IsCurrent: true } data && data.FamilyInfo.BabyCompletionTime!.GetRemainingSeconds() > 0)
            ShowTime();
        else
            Close();
    }

    /// <summary>
    /// Without a time provider the text shows 0.
    /// </summary>
    private void ShowTime() => ChildNameInfo.Text = Loca.Get("birth_baby_popup_name_info", "name", BabyName, "time", _data!.CompletionTime?.Text ?? "0");
}

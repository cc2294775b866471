/*
 * Fills the popup for a new couple: the data looks up both partners in the family once, when it is
 * built, and Init writes their names into the text and shows the two figures with opposite turns.
 */
using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>A new couple; they turn to each other.</summary>
public class EmployeePartnerNotification : VillagerNotification<EmployeePartnerNotificationData>
{
    private const float Turn = 60;

    public Label PartnerText = null!;
    public UIGameEntityView ImageFather = null!;
    public UIGameEntityView ImageMother = null!;

    protected override void Init()
    {
        base.Init();
        if (_data is not { } couple)
            return;
        // A missing partner or an unnamed one gives an empty string, so the text is still filled
        // in.
        PartnerText.Text = Loca.Get("employee_partner_popup_info", "female", couple.Female?.Name?.Translation ?? "", "male", couple.Male?.Name?.Translation ?? "");
        ShowFigure(ImageFather, couple.Male, -Turn);
        ShowFigure(ImageMother, couple.Female, Turn);
    }
}

public class EmployeePartnerNotificationData(VOFamilyInfo familyInfo) : PlainNotificationData
{
    public VOFamilyInfo FamilyInfo { get; } = familyInfo;

    public IEmployee? Male { get; } = familyInfo.Partner(Gender.Male);

    public IEmployee? Female { get; } = familyInfo.Partner(Gender.Female);
}

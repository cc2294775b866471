using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>Shows what a villager looked like, and what it looks like now.</summary>
public class LifePhaseChangedNotification : VillagerNotification<LifePhaseChangedNotifictionData>
{
    public Label EmployeeText = null!;
    public UIGameEntityView ImageNewLifePhase = null!;
    public UIGameEntityView ImageOldLifePhase = null!;

    protected override void Init()
    {
        base.Init();
        if (_data is not { } data)
            return;
        EmployeeText.Text = Loca.Get("new_life_phase_popup_content", "name", data.NewEmployee.Name?.Translation ?? "");
        if (data.OldEmployee.Alive() is { } old)
            Keep(FigurePreview.Of(ImageOldLifePhase, old));
        ShowFigure(ImageNewLifePhase, data.NewEmployee);
    }
}

/// <param name="oldEmployee">A hidden copy of the old looks; the popup takes it over.</param>
public class LifePhaseChangedNotifictionData(SceneObject? oldEmployee, IEmployee newEmployee) : INotificationData
{
    public SceneObject? OldEmployee { get; } = oldEmployee;

    public IEmployee NewEmployee { get; } = newEmployee;

    public string? Title => null;

    public string? Content => null;

    public PopupPriority Priority => default;

    public bool ShowInForeignPark => false;
}

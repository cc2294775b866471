using System.Collections;
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>The farewell to a villager.</summary>
public class EmployeeDeathNotification : VillagerNotification<EmployeeDeathNotificationData>
{
    private const float SecondsOfFarewell = 1.6f;

    public Label EmployeeText = null!;
    public UIGameEntityView ImageEmployee = null!;

    private bool _isLeaving;

    /// <summary>The villager lies down first.</summary>
    public override void Close()
    {
        if (!_isLeaving && ImageEmployee.PreviewObject?.GetBelow<HumanActorController>() is { } figure)
        {
            _isLeaving = true;
            HideButtons();
            figure.PlayAnimation("dead_Var01");
            StartRoutine(CloseLater());
            return;
        }
        base.Close();
    }

    protected override void Init()
    {
        base.Init();
        _isLeaving = false;
        if (_data?.Employee is { } villager)
        {
            EmployeeText.Text = Loca.Get("employee_death_notification", "name", villager.Name?.Translation ?? "");
            ShowFigure(ImageEmployee, villager);
        }
    }

    private IEnumerator CloseLater()
    {
        yield return Wait.Seconds(SecondsOfFarewell);
        base.Close();
    }
}

public class EmployeeDeathNotificationData(EmployeeDataProvider employee) : INotificationData
{
    public IEmployee Employee { get; } = employee.Employee;

    public string? Title => null;

    public string? Content => null;

    public PopupPriority Priority => PopupPriority.PRIORITY_EMAIL_REMINDER;

    public bool ShowInForeignPark => false;
}

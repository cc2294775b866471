/*
 * Fills the popup's title and text and shows the newcomer's figure when it is initialised.
 * ShowFigure leaves the figure to the base class, which disposes of it in DeInit, so there is
 * nothing to clean up here.
 */
using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>Somebody new has joined the tribe.</summary>
public class NewEmployeeNotification : VillagerNotification<NewEmployeeNotifcationData>
{
    public Label Title = null!;
    public Label EmployeeText = null!;
    public UIGameEntityView ImageEmployee = null!;

    protected override void Init()
    {
        base.Init();
        if (_data?.Employee is { } villager)
        {
            Title.Text = Loca.Get("new_employee_notification_title");
            EmployeeText.Text = Loca.Get("new_employee_notification_content", "employee", villager.Name?.Translation ?? "");
            ShowFigure(ImageEmployee, villager);
        }
    }
}

public class NewEmployeeNotifcationData(IEmployee employee) : PlainNotificationData
{
    public IEmployee Employee { get; } = employee;
}

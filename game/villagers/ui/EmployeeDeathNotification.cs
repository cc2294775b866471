/*
 * Shows a dead villager with a text, and delays its own closing for a farewell. The first Close
 * runs the owner's callback, hides the buttons and starts the animation; CloseLater then closes
 * the popup for real. _isLeaving tells the two stages apart, and Init resets it so that a popup
 * shown again says farewell again.
 */
using System.Collections;
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>The farewell to a villager.</summary>
public class EmployeeDeathNotification : VillagerNotification<EmployeeDeathNotificationData>
{
    private const float SecondsOfFarewell = 2.1f;
    private const float Fade = 0.2f;

    public Label EmployeeText = null!;
    public UIGameEntityView ImageEmployee = null!;

    private bool _isLeaving;

    /// <summary>The villager waves and rises to the sky first.</summary>
    public override void Close()
    {
        var onClose = _data?.OnClose;
        // Taken off before it is called, so that a second Close, or one from within the callback,
        // can't run it again.
        _data?.OnClose = null;
        onClose?.Invoke();
        // Without a figure there is nothing to wait for, and a Close during the farewell cuts it
        // short: both go straight to the base.
        if (!_isLeaving && ImageEmployee.PreviewObject?.GetBelow<HumanActorController>() is { } figure)
        {
            _isLeaving = true;
            HideButtons();
            figure.PlayAnimation("dead_Var01", null, Fade);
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
            ImageEmployee.PreviewObject?.GetBelow<HumanActorController>()?.SetActivity("dead");
        }
    }

    private IEnumerator CloseLater()
    {
        yield return Wait.Seconds(SecondsOfFarewell);
        // The base is called directly, as the callback and the farewell are already done.
        base.Close();
    }
}

public class EmployeeDeathNotificationData(EmployeeDataProvider employee) : INotificationData
{
    public IEmployee Employee { get; } = employee.Employee;

    /// <summary>Runs once, however the player closes the popup.</summary>
    public Action? OnClose { get; set; }

    public string? Title => null;

    public string? Content => null;

    public PopupPriority Priority => PopupPriority.PRIORITY_EMAIL_REMINDER;

    public bool ShowInForeignPark => false;
}

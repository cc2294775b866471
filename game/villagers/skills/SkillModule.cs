/*
 * Activates the skills that count at a place when the villager starts there, and deactivates the
 * same ones when it leaves; _atWork carries them from EmployeeAssigned to EmployeeUnassigned. It
 * also runs the pin for unspent points, which OnExperienceChanged can show and UpdateSimulation
 * and ImproveSkills show or hide. Committing that pin opens the popup, whose confirm button leads
 * to ImproveSkills and so to the command.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Brings a villager's skills to bear where it works, and tells of points that wait to be spent.</summary>
public class SkillModule : IGameEntityModule, IWorkListener, IPinActionHandler, ISimulationListener, IDisposable
{
    public const string PointsPin = "icon_arrow";

    private readonly EmployeeDataProvider _employee;
    private readonly IMessageBus _bus;
    private readonly PinConfig _experiencePin = new(PointsPin, PinBaseType.Info, float.PositiveInfinity) { RemoveOnClick = false, GivesWay = true };
    private MessageSubscriptionToken? _token;

    // A place whose job is done may have no template any more by the time the villager leaves.
    private ISkill[] _atWork = [];

    public SkillModule(EmployeeDataProvider employee, IMessageBus bus)
    {
        _employee = employee;
        _bus = bus;
        _token = bus.Subscribe<ExperienceChangedMessage>(OnExperienceChanged);
    }

    public virtual GameEntity Owner { get; set; } = null!;

    private IEmployee Villager => _employee.Employee;

    /// <summary>
    /// The constructor subscribes before Owner is set, so Owner may still be missing here.
    /// </summary>
    private PinModule? Pins => Owner?.GetModule<PinModule>();

    public void EmployeeAssigned(IWorkingPlace workingPlace)
    {
        // A place without a template has no valid skills, and nothing is activated.
        var valid = workingPlace.WorkingPlaceTemplate?.ValidSkills ?? [];
        // Copied into an array: a skill learnt during the work isn't in it and waits for the next
        // assignment.
        _atWork = [.. Villager.Skills.Where(skill => valid.Contains(skill.Template.skill_type))];
        // ActivateSkill throws if the place isn't of the kind the skill is made for, so
        // ValidSkills must name fitting skills only.
        foreach (var skill in _atWork)
            skill.ActivateSkill(workingPlace, Villager);
    }

    public void EmployeeUnassigned(IWorkingPlace workingPlace)
    {
        foreach (var skill in _atWork)
            skill.DeactivateSkill(workingPlace, Villager);
        _atWork = [];
    }

    public void ShowSkillPopup()
    {
        var data = new ChooseSkillNotificationData(Villager, ServiceLocator.Get<IEmployeeManager>().GetSkillTemplates());
        var button = new ChooseSkillNotificationButton(Loca.Get("alert_button_confirm"), ImproveSkills);
        _bus.Publish(new ShowPopupMessage(this, typeof(ChooseSkillNotification), [button], data) { IsAnswer = true });
    }

    public void ImproveSkills(INotification notification)
    {
        // The server knows nobody who has died while the popup was open.
        if (!EmployeeDeathModule.Lives(Owner))
            return;
        if (notification is ChooseSkillNotification { UsedPointsAmount: > 0 } popup)
            new ImproveSkillsCommand(popup.GetChangedSkills(), _employee, (uint)popup.UsedPointsAmount).Execute();
        // Asked after the command, so the pin stays if the player has kept some points back, or
        // has spent none.
        if (Villager.Experience.Points > 0)
            Pins?.ShowPin(_experiencePin);
        else
            Pins?.HidePin(_experiencePin);
    }

    public virtual void CommitPinAction(PinConfig pinConfig)
    {
        if (pinConfig.PinType == PointsPin)
            ShowSkillPopup();
    }

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    public virtual void UpdateSimulation()
    {
        // Without points the pin goes, whatever the age. With points it is shown only before the
        // life span is reached; after that it is left as it is.
        if (Villager.Experience.Points == 0)
            Pins?.HidePin(_experiencePin);
        else if (Villager.Age < Villager.LifeSpan)
            Pins?.ShowPin(_experiencePin);
    }

    public virtual void Dispose()
    {
        // Clearing the token makes a second call harmless.
        _token?.Dispose();
        _token = null;
        GC.SuppressFinalize(this);
    }

    private void OnExperienceChanged(ExperienceChangedMessage message)
    {
        // Messages about other entities arrive here too. Only a gain counts: from 2 points to 3
        // shows the pin, while spending or gathering mere experience doesn't.
        if (message.Owner == Owner && message.NewValue.Points > message.OldValue.Points)
            Pins?.ShowPin(_experiencePin);
    }
}

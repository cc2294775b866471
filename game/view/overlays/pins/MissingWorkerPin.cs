/*
 * Switches the pin's base picture between two icons, depending on whether a working place of its
 * entity would take the selected villager. Selecting a villager leads to Refresh, deselecting goes
 * straight back to the missing-worker icon, and SetBase makes the change.
 */
using Engine;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.View;

/// <summary>Asks for a worker, and tells whether the selected villager would do.</summary>
public class MissingWorkerPin : Pin
{
    private Sprite? _workerMissing;
    private Sprite? _couldWorkHere;

    public void Refresh(EmployeeDataProvider? employee)
    {
        // A pin without a config, provider or entity gets no places, so it keeps asking for a
        // worker.
        var places = Config?.PinProvider?.Entity is { } entity ? entity.GetModules<IWorkingPlaceAssignment>().ToArray() : [];
        SetBase(employee != null && Array.Exists(places, place => IsInvitation(place.CouldAccept(employee))) ? _couldWorkHere : _workerMissing);
    }

    public void OnEmployeeSelected(EmployeeSelectedMessage msg) => Refresh(msg.Employee);

    public void OnEmployeeDeselected(EmployeeDeselectedMessage msg) => SetBase(_workerMissing);

    protected override void Awake()
    {
        base.Awake();
        _workerMissing = IconUtils.GetIcon("pin_notification_unassigned");
        _couldWorkHere = IconUtils.GetIcon("pin_notification_assigned");
    }

    protected override void OnEnable()
    {
        SetBase(_workerMissing);
        // Catches up with an employee who is already waiting when the pin is enabled, without
        // needing a new selection message.
        if (IEmployeeAssignmentInputMode.Waiting is { } employee)
            Refresh(employee);
    }

    // Whatever else is in the way, the villager can be sent here and will tell.
    private static bool IsInvitation(HasJobResultType result) =>
        result != HasJobResultType.None && result != HasJobResultType.MissingTool
        && result != HasJobResultType.TooManyWorkers && result != HasJobResultType.WrongLifePhase;

    private void SetBase(Sprite? sprite)
    {
        if (BaseImage is { } image && sprite != null)
            image.Sprite = sprite;
    }
}

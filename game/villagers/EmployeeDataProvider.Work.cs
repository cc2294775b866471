using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Villagers;

// What changes here when the villager takes up work or leaves it. Whether it may is decided before.
public partial class EmployeeDataProvider
{
    /// <summary>None while it has no work.</summary>
    public IWorkingPlaceAssignment? CurrentAssignment { get; set; }

    public bool IsAssigned => CurrentAssignment != null;

    public bool IsWorking => CurrentAssignment != null;

    /// <summary>What workers look like where it works; empty without work.</summary>
    public string GetCurrentPlace() => CurrentAssignment?.WorkerActivity ?? "";

    public void Assign(IWorkingPlaceAssignment assignment)
    {
        var place = assignment.WorkingPlace;
        CurrentAssignment = assignment;
        Owner.GetModule<IWorkListener>()?.EmployeeAssigned(place);
        assignment.RegisterEmployee(this, true);
        Employee.WorkingPlaceId = assignment.WorkingPlaceId;
        Employee.workingPlaceType = assignment.WorkingPlaceType;
        SelectedOption = null;
        Employee.AssignedTime = EpochTime.NOW();
        Employee.AssignedWorkingPlace = place;
    }

    /// <summary>Goes on with the work that it had when the park was left.</summary>
    public void SetStartAssignment(IWorkingPlaceAssignment assignment)
    {
        if (CurrentAssignment != null)
            Logger.Log("[EmployeeDataProvider] RefreshAssignment was called, but employee is already assigned!", LogLevel.Warning);
        var place = assignment.WorkingPlace;
        CurrentAssignment = assignment;
        Owner.GetModule<IWorkListener>()?.EmployeeAssigned(place);
        assignment.RegisterEmployee(this, false);
        if (assignment.GetWorkingCell(Owner.Spatial.Cell) is { } cell)
            Owner.Spatial.MoveTo(cell);
        Employee.AssignedWorkingPlace = place;
        place.PlayStateEffect();
    }

    /// <summary>Seconds of its work here, at most until the work was done.</summary>
    public float CalcWorkTime()
    {
        if (Employee.AssignedTime is not { } start)
            return 0;
        var end = CurrentAssignment?.WorkingPlace.WorkingPlaceData?.CompletionTime is { } completion && completion.GetRemainingSeconds() <= 0 ? completion : EpochTime.NOW();
        return (float)(end - start);
    }

    /// <returns>Seconds of its work.</returns>
    public float Unassign()
    {
        if (CurrentAssignment is not { } assignment)
            return 0;
        var place = assignment.WorkingPlace;
        var work = CalcWorkTime();
        Owner.GetModule<IWearOfWork>()?.UpdateInventoryForWorkTime(place, work);
        if (place.WorkingPlaceData?.CompletionTime is { } completion && completion.GetRemainingSeconds() <= 0)
            Learn(place.GetExperienceGain(work));
        place.ResetStateEffect();
        assignment.DeregisterEmployee(this);
        Owner.GetModule<IWorkListener>()?.EmployeeUnassigned(place);
        CurrentAssignment = null;
        Employee.WorkingPlaceId = null;
        Employee.workingPlaceType = WorkingPlaceType.NONE;
        Employee.AssignedWorkingPlace = null;
        _messageBus.Publish(new UnassignEmployeeMessage(this, Employee));
        return work;
    }

    /// <summary>Called at the marked moments of working animations.</summary>
    public void PlayCurrentAssignmentWorkingEffect() => CurrentAssignment?.PlayWorkingEffect();

    /// <summary>Only who has a home learns.</summary>
    private void Learn(float gain)
    {
        if (Owner.GetModule<ExperienceModule>() is not { } experience)
            return;
        if (gain > 0 && Employee.LivingPlaceId is { Value: not null } && experience.CanGain())
            experience.Gain(gain);
        else
            Owner.GetModule<AgentModule>()?.CancelCurrentJob();
    }
}

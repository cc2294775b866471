using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>What the modules and commands of all kinds of work do with their place.</summary>
public static class WorkingPlaceExtensions
{
    /// <summary>The module that admits villagers to this one of the entity's jobs.</summary>
    public static WorkingPlaceAssignmentModule? GetAssignment<T>(this T place)
        where T : IWorkingPlace, IGameEntityModule =>
        place.Owner?.GetModules<WorkingPlaceAssignmentModule>().FirstOrDefault(assignment => ReferenceEquals(assignment.WorkingPlace, place));

    public static EmployeeDataProvider[] GetWorkers<T>(this T place)
        where T : IWorkingPlace, IGameEntityModule => place.GetAssignment()?.CurrentAssignedEmployees ?? [];

    /// <summary>For a command that ends the work. The place must still be as it was: wear and experience are read from it.</summary>
    /// <returns>What the command sends as "work_times".</returns>
    public static List<EmployeeWorkTime> ReleaseWorkers<T>(this T place)
        where T : IWorkingPlace, IGameEntityModule => [.. ServiceLocator.Get<IEmployeeManager>().UnassignAll(place.GetWorkers())];

    /// <summary>Calls all away, each by a command of its own. Nobody leaves work that is finished.</summary>
    public static void CallWorkersBack<T>(this T place)
        where T : IWorkingPlace, IGameEntityModule
    {
        foreach (var worker in place.GetWorkers())
        {
            if (place.WorkingPlaceData?.CompletionTime?.GetRemainingSeconds() > 0)
                new UnassignEmployeeCommand(worker.CurrentAssignment!, worker).Execute();
        }
    }

    /// <summary>With an option, wear and experience follow the plain length of the job and its yield, not the hours spent.</summary>
    public static float CountPlainTime(this IWorkingPlace place, float baseWorkTime, float workTimeSeconds)
    {
        var option = place.WorkingPlaceData?.WorkingOption;
        return WorkingPlace.GetNormalizedWorkTime(baseWorkTime, workTimeSeconds, option) * WorkingOption.GetFactor(option);
    }
}

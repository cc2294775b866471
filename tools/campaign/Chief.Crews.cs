/*
 * Finds workers for jobs and gets tools into their hands. Staff looks for jobs that have been
 * begun and are short of people, while the methods that begin hunts, prayers and the like call Man
 * directly. Man takes one step per call, either handing over a tool, taking one back or sending
 * somebody, so a job may need several calls before anyone walks. Send notes the villager in _sent,
 * which CrewAt and FoodLeft count until Look sees that the walk is over.
 */
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Tools;

// Who is sent where, and with which tool.
internal sealed partial class Chief
{
    // Those who are on their way.
    private readonly Dictionary<EmployeeDataProvider, IWorkerAssignmentModule> _sent = [];

    // They eat when they arrive.
    private float FoodLeft => _village.Food - _sent.Values.OfType<IWorkingPlaceAssignment>().Sum(job => job.WorkingPlace.GetNeededFood());

    /// <summary>
    /// Without a list of ages everybody may do it, since null is not false.
    /// </summary>
    private static bool IsOldEnough(EmployeeDataProvider villager, IWorkingPlaceTemplate work) => work.ValidLifePhases?.Contains(villager.Employee.LifePhase) != false;

    private bool IsFree(EmployeeDataProvider villager) =>
        villager is { IsWorking: false, WalkingToAssignment: false } && !villager.Owner.GetModule<EmployeeDeathModule>()!.IsAnnounced && !IsHidden(villager.Owner);

    /// <summary>
    /// Only asks and reserves nothing. The homeless don't count, and neither tools nor the way
    /// there are checked.
    /// </summary>
    private bool HasWorker(IWorkingPlaceTemplate work) =>
        FoodLeft >= work.NeededFood && _village.People.Any(villager => IsFree(villager) && !Survey.IsHomeless(villager) && IsOldEnough(villager, work));

    /// <summary>Sends somebody to a job that has been begun and lacks hands.</summary>
    private bool Staff() => _village.All<ParkObjectDataProvider>().Where(thing => thing is not MaterialSupplierDataProvider)
        .SelectMany(thing => thing.Owner.GetModules<WorkingPlaceAssignmentModule>()).Where(job => CrewAt(job) < CrewFor(job)).OrderBy(CrewAt).Any(Man);

    private int CrewAt(WorkingPlaceAssignmentModule job) => job.CurrentAssignedEmployees.Length + _sent.Values.Count(goal => goal == job);

    /// <summary>
    /// How many Staff should bring together. Hunting, taming and collecting from animals get 0
    /// because Hunt, Tame and Tend man them, and a prayer not yet begun is left to Pray.
    /// </summary>
    private int CrewFor(WorkingPlaceAssignmentModule job)
    {
        var (place, type) = (job.WorkingPlace, job.WorkingPlaceType);
        var left = place.WorkingPlaceData?.CompletionTime?.GetRemainingSeconds();
        if (place.WorkingPlaceTemplate == null || type == WorkingPlaceType.ANIMAL_HUNT || type == WorkingPlaceType.ANIMAL_TAME || type == WorkingPlaceType.ANIMAL_COLLECT
            || (type == WorkingPlaceType.PRAY && left == null) || left < 90)
            return 0;
        // What is ready by the next visit anyway needs no more hands.
        var isLong = left > (_pause?.TotalSeconds ?? 0);
        // No remaining time means that the first worker is still missing, hence 1. Before a pause
        // of 8 hours a job with 10 hours left is filled up and one with 1 hour left gets nobody;
        // without a pause any job that has come this far is long.
        return left == null ? 1 : !isLong ? 0 : _village.Level < 5 ? Math.Min(2, place.MaxWorkers) : place.MaxWorkers;
    }

    /// <summary>Takes the next step towards one more worker there: a tool changes hands, or somebody sets off.</summary>
    private bool Man(WorkingPlaceAssignmentModule? job)
    {
        // The limit here is MaxWorkers and not CrewFor, so callers other than Staff may go beyond
        // what CrewFor asks.
        if (job?.WorkingPlace is not { WorkingPlaceTemplate: { } work } place || FoodLeft < place.GetNeededFood() || CrewAt(job) >= place.MaxWorkers || IsHidden(job.Owner))
            return false;
        // False sorts before true: first those with no activity of their own, then the homeless,
        // then those who aren't adults, and last the nearest. This keeps people with tools free
        // for the work that needs them.
        var willing = _village.People
            .Where(villager => IsFree(villager) && IsOldEnough(villager, work) && villager.Owner.GetModule<EmployeeLivingPlaceModule>()!.MayAssignTo(job) == HasJobResultType.Accept)
            .OrderBy(villager => villager.Employee.GetActivityTypes().Any(activity => activity != ActivityType.NONE)).ThenByDescending(Survey.IsHomeless)
            .ThenBy(villager => villager.Employee.LifePhase == LifePhase.ADULT).ThenBy(villager => villager.Owner.Spatial.Cell.DistanceSqr(job.Owner.Spatial.Cell)).ToArray();
        if (Array.Find(willing, villager => job.CouldAccept(villager) == HasJobResultType.Accept) is { } worker)
            return Send(worker, job);
        // The first in line stands for all: only if a tool is what they lack is one looked for.
        if (willing is not [var first, ..] || job.CouldAccept(first) != HasJobResultType.MissingTool)
            return false;
        if (_lore.ToolsFor(work.ActivityTypes).LastOrDefault(tool => _village.Stock(tool.Id) > 0) is { } stored)
            return Give(first, stored.Id);
        // Tools are taken only from free villagers who aren't willing to do this job themselves.
        // The tool goes by way of the basket, and a later call hands it out.
        var slots = _village.People.Where(villager => IsFree(villager) && !willing.Contains(villager))
            .SelectMany(villager => villager.Employee.Inventory!.Slots, (villager, slot) => (villager, slot));
        return slots.FirstOrDefault(held => held.slot.Equipment is { Durability: > 0, Template: { } tool } && tool.ActivityTypes.Contains(work.ActivityTypes)) is ({ } holder, var pocket)
            && (MakeRoom(1) || Do($"takes back {pocket.Equipment!.EquipmentId}", 3, () => _hands.TakeBack(holder, pocket)));
    }

    private bool Send(EmployeeDataProvider villager, IWorkerAssignmentModule job)
    {
        // Short jobs while the player is there, and the longest shift that is over by the next visit.
        var shifts = _village.IsUnlocked("feature_working_options") ? job.GetWorkingOptions()?.Where(shift => shift.Premuim == 0).ToArray() : null;
        // Takes the list to run from short to long: with 1, 3 and 8 hours and a pause of 4, it is
        // 3. Without a pause the comparison fails for all, and the first is taken, as it is when
        // all are too long.
        var shift = shifts?.LastOrDefault(shift => shift.Duration <= _pause?.TotalSeconds) ?? shifts?.FirstOrDefault();
        // Noted before the walk begins, so that food and crew are right at once. If the walk
        // fails, the next Look drops the entry, because the villager isn't walking.
        _sent[villager] = job;
        return Do($"sends somebody to {new Target(job.Owner)}", 3, () => _hands.Send(villager, job, shift));
    }
}

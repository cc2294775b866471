using Tuppets.App;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>A place in a building where one job at a time is planned, started, worked at and collected.</summary>
public interface IWorkSlot : IWorkingPlaceData
{
    MongoId Id { get; }

    string BuildingInstanceId { get; set; }

    bool Planned { get; set; }

    /// <summary>The materials are spent.</summary>
    bool Started { get; set; }
}

/// <summary>The state of a slot follows from its fields.</summary>
public static class WorkSlots
{
    public static bool IsActive(this IWorkSlot slot) => slot.Planned || slot.Started;

    public static bool AwaitsStart(this IWorkSlot slot) => slot.Planned && !slot.Started;

    /// <summary>The time is up, and the result waits for the player.</summary>
    public static bool IsFinished(this IWorkSlot slot) => slot.CompletionTime?.GetRemainingSeconds() == 0;

    /// <summary>Somebody works there, or should.</summary>
    public static bool HasWorkLeft(this IWorkSlot slot) => slot.Started && !slot.IsFinished();

    /// <summary>Neither planned nor started any more.</summary>
    public static void Reset(this IWorkSlot slot) => (slot.CompletionTime, slot.WorkBonus, slot.Started, slot.Planned) = ((EpochTime?)null, 0, false, false);
}

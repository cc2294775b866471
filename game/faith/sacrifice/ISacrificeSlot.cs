using Tuppets.App;
using Tuppets.Park;
using Tuppets.Shop;

namespace Tuppets.Faith;

/// <summary>Where a sacrifice runs. An altar uses only its first.</summary>
public interface ISacrificeSlot
{
    EpochTime? CompletionTime { get; set; }

    string BuildingInstanceId { get; }

    MongoId Id { get; }

    VOPrice? Price { get; set; }

    string? SacrificeId { get; set; }

    bool Locked { get; set; }

    /// <summary>A sacrifice runs, or waits to be collected.</summary>
    bool Started { get; set; }

    int Quantity { get; set; }

    int MaxSacrifices { get; set; }

    /// <summary>Makes it idle.</summary>
    void Reset();
}

public static class SacrificeSlotExtensions
{
    public static bool IsFinished(this ISacrificeSlot slot) => slot.CompletionTime?.GetRemainingSeconds() == 0;

    public static bool IsRunning(this ISacrificeSlot slot) => slot.Started && !slot.IsFinished();
}

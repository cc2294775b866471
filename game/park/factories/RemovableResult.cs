namespace Tuppets.Park;

/// <summary>Whether an object may go now, or what keeps it.</summary>
public enum RemovableResult
{
    Removable = 0,
    Unremovable = 1,
    UpgradeRunning = 2,
    ProductionRunning = 3,
    NotEmpty = 4,
    RepairingRunning = 5,
    SlotFilled = 6,
    EventRunning = 7,
    HarvestRunning = 8,
    EnclosureNotEmpty = 9,
}

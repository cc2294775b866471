/*
 * Builds configs with an infinite life time, so none of these pins runs out by itself.
 */
namespace Tuppets.View;

/// <summary>The usual pins. Each call gives a new one, which may be changed.</summary>
public static class PinTemplate
{
    /// <summary>
    /// Depth 2 makes an Info pin of depth 1 wait behind it; other base types have displays of their
    /// own.
    /// </summary>
    public static PinConfig PIN_FINISH => new("icon_finish", PinBaseType.Info, float.PositiveInfinity)
    {
        Depth = 2,
        SpawnPinsForAssignedEmployees = true,
    };

    public static PinConfig NOTIFICATION_WORKER_MISSING => new("missing_worker_icon", PinBaseType.NotificationMissingWorker, float.PositiveInfinity)
    {
        EmployeesOverridePin = true,
        RemoveOnClick = false,
        OffsetY = 25,
    };

    public static PinConfig NOTIFICATION_MATERIAL_MISSING => Notification("icon_missing_materials");

    public static PinConfig NOTIFICATION_NO_PRODUCTION_PLANNED => Notification("icon_missing_production");

    /// <summary>
    /// These share base type and depth 1, so on one entity the later replaces the earlier.
    /// </summary>
    private static PinConfig Notification(string pinType) => new(pinType, PinBaseType.Notification, float.PositiveInfinity) { EmployeesOverridePin = true };
}

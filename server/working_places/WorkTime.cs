namespace Tuppets.Server.WorkingPlaces;

/// <summary>How long a villager has worked, as the game tells it when the work ends.</summary>
public sealed class WorkTime
{
    public required string employee_id;
    public required float work_time;
}

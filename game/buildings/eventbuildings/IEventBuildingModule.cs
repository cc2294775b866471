namespace Tuppets.Buildings;

public interface IEventBuildingModule
{
    /// <summary>Its challenge has time left.</summary>
    bool IsEventRunning { get; }
}

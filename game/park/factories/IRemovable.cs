namespace Tuppets.Park;

/// <summary>An object that the player may take out of the park.</summary>
public interface IRemovable
{
    RemovableResult Removable();
}

namespace Tuppets.Villagers;

/// <summary>The module that lets things wear which a villager carries.</summary>
public interface IWearOfWork
{
    void UpdateInventoryForWorkTime(IWorkingPlace workingPlace, float workTimeSeconds);
}

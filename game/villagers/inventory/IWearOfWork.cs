namespace Tuppets.Villagers;

/// <summary>The module that lets things wear which a villager carries.</summary>
public interface IWearOfWork
{
    /// <summary>Offers to repair what is worn out.</summary>
    void CheckInventory();

    /// <summary>The same for what is needed at a place.</summary>
    void CheckInventoryFor(IWorkingPlace place);

    void UpdateInventoryForWorkTime(IWorkingPlace workingPlace, float workTimeSeconds);
}

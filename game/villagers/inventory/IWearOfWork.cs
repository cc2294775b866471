namespace Tuppets.Villagers;

/// <summary>The module that lets things wear which a villager carries.</summary>
public interface IWearOfWork
{
    /// <summary>Offers to repair what is worn out.</summary>
    /// <param name="neededAt">Only what is needed there; none: everything.</param>
    void CheckInventory(IWorkingPlace? neededAt = null);

    void UpdateInventoryForWorkTime(IWorkingPlace workingPlace, float workTimeSeconds);
}

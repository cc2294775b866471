using Tuppets.Buildings;

namespace Tuppets.Items;

/// <summary>The food that the whole tribe eats from.</summary>
public interface IFoodManager
{
    float CurrentFood { get; }

    float MaxFood { get; }

    /// <summary>Takes the value as it is: the caller keeps it between nothing and the most.</summary>
    void UpdateFood(IFoodUpdate update);

    void IncreaseMaxFood(int amount);

    void DecreaseMaxFood(int amount);

    IUnlockManager GetUnlockManager();
}

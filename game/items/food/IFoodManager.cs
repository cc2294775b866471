namespace Tuppets.Items;

/// <summary>The food that the whole tribe eats from.</summary>
public interface IFoodManager
{
    float CurrentFood { get; }

    float MaxFood { get; }

    void UpdateFood(IFoodUpdate update);

    void IncreaseMaxFood(int amount);

    void DecreaseMaxFood(int amount);
}

namespace Tuppets.Items;

/// <summary>A change that says how much food there is afterwards.</summary>
public interface IFoodUpdate
{
    float CurrentFood { get; }
}

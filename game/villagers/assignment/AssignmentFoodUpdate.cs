using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>What is left when a worker has taken its food along.</summary>
public class AssignmentFoodUpdate : IFoodUpdate
{
    public float CurrentFood { get; set; }
}

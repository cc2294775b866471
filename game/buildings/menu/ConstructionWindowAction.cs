using Tuppets.Ui;

namespace Tuppets.Buildings;

/// <summary>The tabs of the build window.</summary>
public enum ConstructionCategory
{
    Building = 0,
    Field = 1,
    Enclosure = 2,
    Decoration = 3,
    FriendShop = 4,
    PaymentItem = 5,
    EventBuilding = 6,
}

/// <summary>Opens the build window at a plan.</summary>
public class ConstructionWindowAction(string selectedPlan, ConstructionCategory category) : BaseWindowAction
{
    /// <summary>May be empty.</summary>
    public string SelectedPlan { get; } = selectedPlan;

    public ConstructionCategory Category { get; } = category;
}

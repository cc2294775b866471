using Tuppets.Core;

namespace Tuppets.Items;

public class FoodChangedMessage(object sender, float newCurrentFoodValue, float newMaxFoodValue) : MessageBase(sender)
{
    public float NewCurrentFoodValue { get; } = newCurrentFoodValue;

    public float NewMaxFoodValue { get; } = newMaxFoodValue;
}

/// <summary>The food in stock has grown older.</summary>
public class FoodSpoilageChangedMessage(object sender) : MessageBase(sender);

/// <summary>A purchase or a reward has filled the bar.</summary>
public class RefillFoodMessage(object sender) : MessageBase(sender);

/// <summary>The tribe has eaten from the stock.</summary>
public class FoodConvertedMessage(object sender) : MessageBase(sender);

using Tuppets.Park;

namespace Tuppets.Items;

/// <summary>What a product is worth as food, and how long it keeps.</summary>
public interface IFoodTemplate : IProductTemplateExtension
{
    MongoId Id { get; }

    /// <summary>What one unit adds to the bar.</summary>
    float FoodValue { get; }

    /// <summary>Seconds that a new unit keeps.</summary>
    float Durability { get; }

    float Spoilage { get; }

    IProductTemplate? RottenProductTemplate { get; }

    /// <summary>Only what can still rot can be eaten.</summary>
    bool IsFreshFood { get; }
}

public class VOFoodTemplate : IFoodTemplate
{
    public MongoId Id { get; set; } = "";

    public float FoodValue { get; set; }

    public float Durability { get; set; }

    public float Spoilage { get; set; }

    public MongoId? RottenFoodId { get; set; }

    public IProductTemplate? RottenProductTemplate { get; set; }

    public bool IsFreshFood => RottenProductTemplate != null;

    public IProductTemplate ProductTemplate { get; set; } = null!;
}

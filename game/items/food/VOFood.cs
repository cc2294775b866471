using Tuppets.Park;

namespace Tuppets.Items;

/// <summary>The stock of one kind of food.</summary>
public interface IFood : IUserProductExtension
{
    MongoId ProductId { get; }

    /// <summary>Seconds that it still keeps: the average of its units.</summary>
    float Durability { get; }

    IFoodTemplate? Template { get; }
}

public class VOFood : IFood
{
    public MongoId ProductId { get; set; } = "";

    public float Durability { get; set; }

    public IFoodTemplate? Template { get; set; }

    public IUserProduct UserProduct { get; set; } = null!;
}

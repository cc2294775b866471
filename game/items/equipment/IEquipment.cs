using Tuppets.Park;

namespace Tuppets.Items;

/// <summary>One piece that a villager carries, or the stock of a kind with the average of its wear.</summary>
public interface IEquipment : IUserProductExtension
{
    /// <summary>0: worn out.</summary>
    float Durability { get; set; }

    bool AverageCalculated { get; set; }

    /// <summary>Also the product's id.</summary>
    MongoId EquipmentId { get; }

    /// <summary>Linked by the game.</summary>
    IEquipmentTemplate? Template { get; set; }
}

/// <summary>What a feature knows of a single piece.</summary>
public interface IEquipmentExtension : IExtensionData
{
    IEquipment Equipment { get; set; }
}

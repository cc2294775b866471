using Tuppets.Park;

namespace Tuppets.Items;

/// <summary>What all pieces of one kind of equipment have in common.</summary>
public interface IEquipmentTemplate : IProductTemplateExtension, IExtensionDataProvider
{
    MongoId Id { get; }

    /// <summary>What it lets a villager do.</summary>
    List<ActivityType> ActivityTypes { get; }

    /// <summary>Of a new piece.</summary>
    float Durability { get; }

    void AddExtensionData(IEquipmentTemplateExtension? data);
}

/// <summary>What a feature knows of a kind of equipment.</summary>
public interface IEquipmentTemplateExtension : IExtensionData
{
    IEquipmentTemplate EquipmentTemplate { get; set; }
}

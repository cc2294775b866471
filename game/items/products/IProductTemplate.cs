using Tuppets.Park;

namespace Tuppets.Items;

/// <summary>A product as the game's catalogue knows it.</summary>
public interface IProductTemplate : IExtensionDataProvider
{
    List<ProductCategory> Categories { get; }

    MongoId Id { get; }

    string Skin { get; }

    /// <summary>Crystals for one; 0: not for sale.</summary>
    float Price { get; }

    /// <summary>The epoch from which on it can be used.</summary>
    int EvoLevel { get; }

    string Translation { get; }

    string DescriptionTranslation { get; }

    /// <summary>Points that one adds to a sacrifice; none below 1.</summary>
    int SacrificeValue { get; }
}

namespace Tuppets.Items;

/// <summary>How many of a product the player has.</summary>
public interface IUserProduct : IExtensionDataProvider
{
    int Count { get; }

    string ProductId { get; }

    IProductTemplate ProductTemplate { get; }
}

/// <summary>What a feature knows of the player's stock of a product.</summary>
public interface IUserProductExtension : IExtensionData
{
    IUserProduct UserProduct { get; set; }
}

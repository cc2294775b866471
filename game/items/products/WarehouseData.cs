using Newtonsoft.Json;

namespace Tuppets.Items;

public interface IWarehouseData
{
    int MaxSpace { get; }

    /// <summary>How often the player has paid for more room.</summary>
    int SpaceBought { get; set; }

    IEnumerable<IUserProduct> Products { get; }
}

/// <summary>The player's stock.</summary>
public class WarehouseData : IWarehouseData
{
    [JsonProperty("max_space")]
    public int MaxSpace { get; set; }

    [JsonProperty("space_bought")]
    public int SpaceBought { get; set; }

    public List<VOUserProduct> Products { get; set; } = [];

    IEnumerable<IUserProduct> IWarehouseData.Products => Products;
}

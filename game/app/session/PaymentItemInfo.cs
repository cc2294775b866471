using Newtonsoft.Json;

namespace Tuppets.App;

/// <summary>How often the player has bought an item of the store.</summary>
public class PaymentStoreItemInfo
{
    // The colon is part of the server's key.
    [JsonProperty("amount:")]
    public int Amount { get; set; }
}

/// <summary>How often the player has bought an item for crystals.</summary>
public class PaymentItemInfo
{
    [JsonProperty("amount:")]
    public int Amount { get; set; }
}

using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Shop;

/// <summary>All that is sold for money, and the timed offers.</summary>
public class GetPaymentConfigResponse
{
    [JsonProperty("payment_configs")]
    public List<VOPaymentConfig>? PaymentConfigs { get; set; }

    [JsonProperty("primeday_items")]
    public List<VOPrimeDayOfferTemplate?>? PrimeDayOffers { get; set; }

    [JsonProperty("payment_items_v2")]
    public List<VOPaymentItem>? PaymentItems { get; set; }

    [JsonProperty("payment_items_config_v2")]
    public List<VOPaymentItemsConfig>? PaymentItemsConfigs { get; set; }

    [JsonProperty("premium_chest")]
    public List<VOPremiumChestTemplate?>? PremiumChests { get; set; }
}

/// <summary>A package of the store.</summary>
public class VOPaymentConfig
{
    [JsonProperty("package_name")]
    public string ProductIdentifier { get; set; } = "";

    public string? Tier { get; set; }

    public int Coins { get; set; }

    /// <summary>Percent; <see cref="Coins"/> includes it.</summary>
    public int Bonus { get; set; }

    public bool IsBestPrice { get; set; }

    public string? Type { get; set; }

    public List<VOReward>? Rewards { get; set; }

    /// <summary>What all of it is worth in crystals.</summary>
    [JsonProperty("coin_equivalent")]
    public int PriceInCoins { get; set; }

    public string? Icon { get; set; }
}

/// <summary>Something that comes on top of a package.</summary>
public class VOPaymentItem
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; } = "";

    public List<VOReward>? Rewards { get; set; }

    [JsonProperty("first_payment")]
    public bool IsFirstPaymentItem { get; set; }
}

/// <summary>A time in which packages of some size come with bonus items.</summary>
public class VOPaymentItemsConfig
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; } = "";

    [JsonProperty("start")]
    public DateTime StartDate { get; set; }

    [JsonProperty("end")]
    public DateTime EndDate { get; set; }

    [JsonProperty("coins_min")]
    public int MinCoins { get; set; }

    /// <summary>0: no limit.</summary>
    [JsonProperty("coins_max")]
    public int MaxCoins { get; set; }

    [JsonProperty("payment_items")]
    public List<VOPaymentItemRef>? PaymentItems { get; set; }

    public bool AppliesTo(int coins, DateTime now) => StartDate < now && now < EndDate && MinCoins <= coins && (MaxCoins == 0 || coins <= MaxCoins);
}

public class VOPaymentItemRef
{
    [JsonProperty("id")]
    public string? PaymentItemId { get; set; }

    public int Amount { get; set; }
}

/*
 * Wraps the JSON record of one product, so that setting Count or Durability writes straight into
 * that record.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Products;

/// <summary>What the player owns of one product.</summary>
public sealed class StockEntry(JObject record) : RecordView(record)
{
    /// <summary>
    /// Count is written at once, because its getter can't convert a missing value.
    /// </summary>
    public StockEntry(string product) : this(new JObject { ["product_id"] = product }) => Count = 0;

    public string ProductId => (string)Record["product_id"]!;

    public int Count
    {
        get => (int)Record["count"]!;
        set => Record["count"] = value;
    }

    public float Durability
    {
        // A record without a stored durability reads as 0 instead of failing.
        get => (float?)Record["durability"] ?? 0;
        set => Record["durability"] = value;
    }
}

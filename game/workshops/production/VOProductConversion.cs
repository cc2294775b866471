/*
 * Holds a recipe as it is read from JSON and offers its entries to the game through
 * IProductConversion. Sources and Results are the serialised side; ProductSources and
 * ProductResults show the same entries as interfaces, and are empty rather than null when nothing
 * was set.
 */
using Newtonsoft.Json;

namespace Tuppets.Workshops;

public class VOProductConversion : VOWorkTemplate, IProductConversion
{
    private List<VOProductConversionEntry>? _sources;
    private List<VOProductConversionEntry>? _results;

    [JsonProperty("upgrade_stage")]
    public int UpgradeStage { get; set; }

    public int Evolevel { get; set; }

    [JsonProperty("product_id")]
    public string ProductId { get; set; } = "";

    [JsonProperty("time_challenge_id")]
    public string? TimeChallengeId { get; set; }

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }

    public bool InActive { get; set; }

    /// <summary>
    /// Replace makes Json.NET build a new list and call the setter. Otherwise it could fill the
    /// copy that the getter returns, and those entries would be lost.
    /// </summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<VOProductConversionEntry>? Sources
    {
        // A copy, so adding to or removing from it leaves the recipe unchanged.
        get => _sources?.ToList();
        set => _sources = Adopt(value);
    }

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<VOProductConversionEntry>? Results
    {
        get => _results?.ToList();
        set => _results = Adopt(value);
    }

    [JsonIgnore]
    public IEnumerable<IProductConversionEntry> ProductSources => _sources ?? [];

    [JsonIgnore]
    public IEnumerable<IProductConversionEntry> ProductResults => _results ?? [];

    /// <summary>
    /// Points each entry back to this recipe and keeps the given list itself. Null passes through.
    /// </summary>
    private List<VOProductConversionEntry>? Adopt(List<VOProductConversionEntry>? lines)
    {
        lines?.ForEach(line => line.ProductConversion = this);
        return lines;
    }
}

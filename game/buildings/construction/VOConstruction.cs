using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>A construction site.</summary>
public class VOConstruction : VOWorkObject
{
    public string construction_plan_id { get; set; }

    [JsonProperty("work_finished_time")]
    public override EpochTime? CompletionTime { get; set; }

    public bool may_finish { get; set; }

    public List<VOConstructionResource> Resources { get; set; } = [];

    [JsonIgnore]
    public override string TemplateId => construction_plan_id;

    [JsonIgnore]
    public bool IsDelivered => Resources.TrueForAll(static entry => entry.count >= entry.needed);

    /// <summary>All materials are there and the time isn't up, whether somebody works or not.</summary>
    [JsonIgnore]
    public bool HasWorkLeft => CompletionTime is { } end ? end.GetRemainingSeconds() > 0 : IsDelivered;

    /// <summary>It only waits for the player's tap.</summary>
    [JsonIgnore]
    public bool IsReady => CompletionTime?.GetRemainingSeconds() == 0 && Resources.TrueForAll(static entry => entry.processed >= entry.needed);

    /// <summary>The base price for each hour of work that has begun.</summary>
    /// <param name="fallbackWorkDuration">Seconds that count while nobody works.</param>
    public IPrice GetAcceleratePrice(IPrice basePrice, float fallbackWorkDuration) =>
        new VOPrice(Prices.Hours(CompletionTime?.GetRemainingSeconds() ?? fallbackWorkDuration, basePrice.Amount), basePrice.Currency);
}

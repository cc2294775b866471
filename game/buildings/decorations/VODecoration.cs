using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Rules;
using Tuppets.Shop;

namespace Tuppets.Buildings;

public class VODecoration : VOParkObject, IChargingReward
{
    public string decoration_id { get; set; }

    public EpochTime? next_charge_time { get; set; }

    public int times_used { get; set; }

    /// <summary>What it gives the next time.</summary>
    public List<VOReward>? next_rewards { get; set; }

    [JsonIgnore]
    public override string TemplateId => decoration_id;

    /// <summary>Decorations turn by quarters: their rotation tells it.</summary>
    public override bool flipped
    {
        get => Rotation is 90 or 270;
        set { }
    }

    /// <summary>The base price for each hour of the wait that has begun.</summary>
    public IPrice GetAcceleratePrice(IPrice basePrice) =>
        new VOPrice(Prices.Hours(next_charge_time?.GetRemainingSeconds() ?? 0, basePrice.Amount), basePrice.Currency);
}

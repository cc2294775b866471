using Engine;
using Newtonsoft.Json;
using Tuppets.Core;

namespace Tuppets.Shop;

/// <summary>A package of the store that is offered on its own.</summary>
public class VOPaymentPackage
{
    [JsonProperty("package_name")]
    public string ProductIdentifier { get; set; } = "";

    /// <summary>Seconds from <see cref="TimeOfCreation"/> on; none for an offer that lasts.</summary>
    [JsonProperty("duration")]
    public float? RemainingTime { get; set; }

    /// <summary>Real seconds since the program started.</summary>
    [JsonIgnore]
    public double TimeOfCreation { get; } = World.Current.Time.RealNow;

    [JsonIgnore]
    public DateTime? EndTime => RemainingTime is { } seconds ? World.Current.Time.DeviceUtc.AddSeconds(seconds - (World.Current.Time.RealNow - TimeOfCreation)) : null;
}

public class AddStarterpackMessage(object sender, VOPaymentPackage paymentItem, Action<VOPaymentPackage> onClick) : MessageBase(sender)
{
    public VOPaymentPackage PaymentItem { get; } = paymentItem;

    public Action<VOPaymentPackage> OnClick { get; } = onClick;
}

/*
 * Holds the server's verdict on a payment, filled from JSON by BasePaymentRequest.ActionDone.
 */
using Newtonsoft.Json;

namespace Tuppets.Shop;

public enum PaymentResultIdent
{
    /// <summary>
    /// Has the value 0, which Result holds until an answer says otherwise.
    /// </summary>
    Success,
    Fault,
}

/// <summary>What the server says to a payment.</summary>
public class PaymentResponse
{
    public PaymentResultIdent Result { get; set; }

    [JsonProperty("error_reason")]
    public PaymentFailure ErrorReason { get; set; }

    public string? Exception { get; set; }

    /// <summary>
    /// Set by hand after reading; the request points back here, which would make a loop in JSON.
    /// </summary>
    [JsonIgnore]
    public IPaymentRequest Request { get; set; }
}

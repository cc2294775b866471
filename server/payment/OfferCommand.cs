/*
 * Finds the offer by template_id and refuses it outside its time window; each read of Offer checks
 * again.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Payment;

/// <summary>Buys one of the shop's timed offers.</summary>
public abstract class OfferCommand(string list) : PaidCommand
{
    public required string template_id;

    protected JObject Offer
    {
        get
        {
            var offer = Tables.Row("payment_config." + list, template_id);
            var start = (long?)offer["start_date"] ?? 0;
            // An end_date wins over start plus duration, and with neither the offer stays open:
            // start 1000 and duration 600 end at 1600.
            var end = (long?)offer["end_date"] ?? start + (long?)offer["duration"] ?? long.MaxValue;
            return Call.Now + Due.Tolerance >= start && Call.Now - Due.Tolerance <= end ? offer : throw new Refusal(template_id + " isn't on offer");
        }
    }
}

/*
 * Answers with the whole buy_options table, whatever option is passed.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Payment;

public sealed class GetPaymentPrototypes : Method
{
    public JToken Answer(string? option) => Tables["buy_options"];
}

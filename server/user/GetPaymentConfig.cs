/*
 * Answers with the payment_config table, unchanged and whole.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class GetPaymentConfig : Method
{
    public JToken Answer() => Tables["payment_config"];
}

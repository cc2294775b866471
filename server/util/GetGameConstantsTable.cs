/*
 * Answers with the constants table, all of it in one reply.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Util;

public sealed class GetGameConstantsTable : Method
{
    public JToken Answer() => Tables["constants"];
}

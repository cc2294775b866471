/*
 * Answers with the whole researches table, the same for each player.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Research;

public sealed class GetResearches : Method
{
    public JToken Answer() => Tables["researches"];
}

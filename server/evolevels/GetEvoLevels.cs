/*
 * Answers with the evolution levels table as it stands, taking no arguments.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.EvoLevels;

public sealed class GetEvoLevels : Method
{
    public JToken Answer() => Tables["evolution_levels"];
}

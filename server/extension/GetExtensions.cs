/*
 * Answers with the extensions table as it stands, taking no arguments.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Extension;

public sealed class GetExtensions : Method
{
    public JToken Answer() => Tables["extensions"];
}

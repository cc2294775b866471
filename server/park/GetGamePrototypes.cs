using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Park;

/// <summary>Templates of all that can stand in a park. The game keeps them, so they only travel when they have changed.</summary>
public sealed class GetGamePrototypes : Method
{
    public JObject Answer(string? checksum)
    {
        var current = Tables.Checksum("prototypes");
        if (checksum == current)
            return new JObject { ["checksum_matches"] = true, ["checksum"] = current };
        var reply = (JObject)Tables["prototypes"].DeepClone();
        reply["checksum_matches"] = false;
        reply["checksum"] = current;
        return reply;
    }
}

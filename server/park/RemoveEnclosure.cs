/*
 * Removes an enclosure; Leave refuses while its animals list has an entry, before the record is
 * deleted.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Park;

public sealed class RemoveEnclosure() : RemoveObject("enclosures")
{
    protected override void Leave(JObject record)
    {
        if (record["animals"]!.Any())
            throw new Refusal("there are animals in the pen");
    }
}

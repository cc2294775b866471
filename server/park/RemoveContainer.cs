/*
 * Removes a container, but only if none of the five listed members, at any depth of its record,
 * has an entry.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Park;

public sealed class RemoveContainer() : RemoveObject("containers")
{
    protected override void Leave(JObject record)
    {
        if (record.SelectTokens("$..['decorations','buildings','boxes','pending_boxes','parts_collected'][*]").Any())
            throw new Refusal("something is kept there");
    }
}

/*
 * Builds a pen through the steps of CreateObject.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Park;

namespace Tuppets.Server.Animals;

public sealed class CreateEnclosure : CreateObject
{
    protected override string List => "enclosures";
    protected override string Templates => "enclosures";
    protected override string TemplateKey => "enclosure_id";

    protected override object? Equip(JObject record)
    {
        // Must be there from the start, as Animal reads and fills this array without checking for
        // null.
        record["animals"] = new JArray();
        return null;
    }
}

/*
 * Creates a decoration from its template, with no uses counted and its first loot prepared.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Park;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Decorations;

public class CreateDecoration : CreateObject
{
    protected override string List => "decoration";
    protected override string Templates => "decorations";
    protected override string TemplateKey => "decoration_id";

    protected override object? Equip(JObject record)
    {
        record["times_used"] = 0;
        // Answer is given only the record, so the loot has to be renewed in it first.
        Loot.Renew(Player, record, Template);
        return Loot.Answer(record);
    }
}

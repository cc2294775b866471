/*
 * Creates a construction site from a row of the constructions templates. The overrides name the
 * list, table and key for CreateObject, Earn refuses players who may not build the plan yet, and
 * Equip gives the record its starting values, with nothing brought so far.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Park;

namespace Tuppets.Server.Construction;

/// <summary>Marks out a site. What is to be built there follows from the plan.</summary>
public class CreateConstruction : CreateObject
{
    protected override string List => "constructions";
    protected override string Templates => "constructions";
    protected override string TemplateKey => "construction_plan_id";

    protected override void Earn()
    {
        // A player exactly at the plan's level passes.
        if ((int)Template["evolevel"]! > Player.Level)
            throw new Refusal($"{prototype_id} needs level {Template["evolevel"]}");
        // A plan whose lock is absent or has another value needs no unlocking.
        if ((string?)Template["lock"] == "locked" && !Player.Has(prototype_id))
            throw new Refusal(prototype_id + " hasn't been unlocked");
    }

    protected override object? Equip(JObject record)
    {
        record["may_finish"] = false;
        record["dropbonus"] = 0.0;
        // The setters write into the record, so the Site itself can be dropped afterwards.
        _ = new Site(record) { EndTime = null, WorkBonus = 0, WorkingOption = null, Resources = Resources(Template) };
        return null;
    }

    /// <summary>What has to be brought to a new site.</summary>
    public static JArray Resources(JObject plan) => [.. plan["resources"]!.Select(resource => new JObject
    {
        ["product_id"] = resource["product_id"],
        ["needed"] = resource["count"],
        ["count"] = 0,
        ["processed"] = 0,
    })];
}

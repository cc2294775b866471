using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Construction;

/// <summary>Where something is being built.</summary>
public sealed class Site(JObject record) : WorkRecord(record, "work_finished_time")
{
    /// <summary>The name of its type.</summary>
    public string ConstructionPlanId => (string)Record["construction_plan_id"]!;

    /// <summary>What is needed there, and how much of it has been brought.</summary>
    public JArray Resources
    {
        get => (JArray)Record["resources"]!;
        set => Record["resources"] = value;
    }

    public static Site Of(Player player, string id) => new(player.Object("constructions", id));

    /// <summary>Shows that what was brought is being used, or no longer is.</summary>
    public void Process(bool working)
    {
        foreach (var resource in Resources)
            resource["processed"] = working ? resource["count"] : 0;
    }
}

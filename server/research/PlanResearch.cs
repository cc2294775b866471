using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Workshops;

namespace Tuppets.Server.Research;

public sealed class PlanResearch() : SlotCommand("research_slots", "research_slot")
{
    public required string research_id;

    public override object? Run()
    {
        var research = Tables.Row("researches", research_id);
        if ((bool)Slot["started"]!)
            throw new Refusal("something else is being thought about");
        var building = Player.Object("buildings", building_instance_id);
        if (building["upgrades"]?.Any(stage => (bool?)stage["planned"] == true || (bool?)stage["started"] == true) == true
            || (long?)(building["praying_slot"] as JObject)?["completion_time"] != null)
            throw new Refusal("nobody can think where others build or pray");
        if (Player.Contains("finished_research", research_id))
            throw new Refusal(research_id + " is known already");
        if ((int)research["evolevel"]! > Player.Level || research["prerequisites"]!.Any(known => !Player.Contains("finished_research", (string)known!)))
            throw new Refusal(research_id + " is too early");
        Slot["research_id"] = research_id;
        Slot["planned"] = true;
        return null;
    }
}

using Newtonsoft.Json.Linq;
using Tuppets.Server.Jobs;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Research;

public sealed class FinishResearch : ResearchCommand
{
    public override object? Run()
    {
        Workers.Finish(Player, Place, work_times);
        var id = (string)Slot["research_id"]!;
        ((JArray)Player.User["finished_research"]!).Add(id);
        Player.Count(id + "_researched");
        Reward.Grant(Player, Tables.Row("researches", id)["rewards"]);
        EmptySlot();
        return null;
    }
}

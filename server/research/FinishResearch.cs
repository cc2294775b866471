using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Research;

public sealed class FinishResearch : CancelResearch
{
    public override object? Run()
    {
        Due.Check(Call, Slot["completion_time"]);
        var id = (string)Slot["research_id"]!;
        ((JArray)Player.User["finished_research"]!).Add(id);
        Player.Count(id + "_researched");
        Reward.Grant(Player, Tables.Row("researches", id)["rewards"]);
        return base.Run();
    }
}

/*
 * Completes research: once Workers.Finish has run, the id is recorded and counted, the rewards are
 * granted and the slot is emptied.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Rewards;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Research;

public sealed class FinishResearch : ResearchCommand
{
    public override object? Run()
    {
        Workers.Finish(Player, Place, work_times);
        // Must be read before Empty, which sets it to null.
        var id = Slot.ResearchId!;
        ((JArray)Player.User["finished_research"]!).Add(id);
        Player.Count(id + "_researched");
        Reward.Grant(Player, Tables.Row("researches", id)["rewards"]);
        Empty(Slot);
        return null;
    }
}

using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;
using Tuppets.Server.Timechallenge;

namespace Tuppets.Server.User;

public sealed class GetUser : Method
{
    public JObject Answer()
    {
        StoryTasks.StoryRecords.Update(Player);
        Cave.PaintingBoxes.HandOutUnopened(Player);
        return Read(Player);
    }

    public static JObject Read(Player player)
    {
        var user = (JObject)player.User.DeepClone();
        user["server_time"] = player.Call.Now;
        user["story_tasks"] = new JArray(player.Documents.All("story_tasks"));
        user["time_challenges"] = Challenge.Read(player);
        return user;
    }
}

/*
 * Answers with a copy of the user document, completed with the server's time, story tasks and time
 * challenges, after counting the day's visit.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;
using Tuppets.Server.Timechallenge;

namespace Tuppets.Server.User;

public sealed class GetUser : Method
{
    private const int Day = 24 * 60 * 60;

    public JObject Answer()
    {
        CountDay();
        return Read(Player);
    }

    public static JObject Read(Player player)
    {
        // Cloned, so that the keys added below don't end up in the stored document.
        var user = (JObject)player.User.DeepClone();
        user["server_time"] = player.Call.Now;
        user["story_tasks"] = new JArray(player.Documents.All("story_tasks"));
        user["time_challenges"] = Challenge.Read(player);
        return user;
    }

    private void CountDay()
    {
        // Days are whole multiples of 86,400 seconds: 172,799 gives day 1, 172,800 gives day 2.
        var (visits, today) = (Player.Notes("visits"), Call.Now / Day);
        if ((long?)visits["day"] == today)
            return;
        visits["day"] = today;
        Player.Count("played_in_row");
    }
}

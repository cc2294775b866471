using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Highscores;

public sealed class GetUserHighscores : Method
{
    public JObject Answer()
    {
        var lists = (JObject)Tables["highscores"].DeepClone();
        lists["next_update"] = Call.Now + (long)Tables["server_rules"]["highscores"]!["refresh_seconds"]!;
        return lists;
    }
}

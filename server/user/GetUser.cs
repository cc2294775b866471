using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class GetUser : Method
{
    public JObject Answer()
    {
        var user = (JObject)Player.User.DeepClone();
        user["server_time"] = Call.Now;
        user["story_tasks"] = new JArray(Player.Documents.All("story_tasks"));
        return user;
    }
}

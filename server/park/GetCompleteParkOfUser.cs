using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Park;

/// <summary>The player's own park, or that of somebody who is visited.</summary>
public sealed class GetCompleteParkOfUser : Method
{
    public JObject Answer(string userId)
    {
        var owner = userId == Player.Id ? Player : Call.Open(userId);
        if (owner.Documents.Find("park", "") == null)
            throw new CallFault(CallFault.WrongParameters, "There is no such park.");
        return new JObject { ["park"] = ParkRecord.Read(owner) };
    }
}

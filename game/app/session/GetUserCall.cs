using Newtonsoft.Json;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>
/// Asks for the player's record. The times in it are read by the difference of the clocks, so the server's time comes out
/// of the reply before everything else.
/// </summary>
public class GetUserCall(BaseService service) : DunmarJsonCall<GetUserResponse>(service, "getUser")
{
    public event Action<DateTime>? ServerTimeRead;

    public override bool PrehandleResult(string resultText)
    {
        if (!base.PrehandleResult(resultText))
            return false;
        var time = RemoteServices.Converter.DeserializeObject<JsonRpcResponse<ServerClock>>(resultText)?.result?.ServerTime ?? default;
        if (time != default)
            ServerTimeRead?.Invoke(time);
        return true;
    }

    private sealed class ServerClock
    {
        [JsonProperty("server_time")]
        public DateTime ServerTime { get; set; }
    }
}

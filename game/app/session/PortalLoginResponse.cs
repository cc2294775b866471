using Newtonsoft.Json;

namespace Tuppets.App;

/// <summary>The portal's word for the player. It goes to the game's server and is kept nowhere.</summary>
public class PortalLoginResponse
{
    [JsonProperty("token")]
    public string? AccessToken { get; set; }

    [JsonProperty("token_secret")]
    public string? Secret { get; set; }
}

public class PortalLoginError
{
    [JsonProperty("code")]
    public PortalErrorCode ErrorCode { get; set; }
}

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.Park;

namespace Tuppets.Ui;

/// <summary>Something that the server wants the player to see.</summary>
public class VOBackendNotification
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    public int Type { get; set; }

    /// <summary>What the type needs.</summary>
    public JToken? Params { get; set; }

    /// <summary>The text of a parameter; none when it isn't there.</summary>
    public string? Param(string name) => (string?)((Params as JObject)?[name] as JValue);
}

public class GetNotificationsResponse : List<VOBackendNotification>;

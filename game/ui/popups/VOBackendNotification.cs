using Newtonsoft.Json.Linq;
using Tuppets.Park;

namespace Tuppets.Ui;

/// <summary>Something that the server wants the player to see.</summary>
public class VOBackendNotification
{
    public MongoId _id { get; set; }

    public int Type { get; set; }

    /// <summary>What the type needs.</summary>
    public JToken? Params { get; set; }
}

public class GetNotificationsResponse : List<VOBackendNotification>;

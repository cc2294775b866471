/*
 * Carries one gift as read from JSON; where a field is absent, its id and rewards stay empty
 * rather than null.
 */
using Newtonsoft.Json;

namespace Tuppets.Progress;

public interface IGift
{
    string Id { get; }

    VOReward[] Rewards { get; }

    /// <summary>Its place in the calendar.</summary>
    int Day { get; }
}

public class VOGift : IGift
{
    [JsonProperty("_id")]
    public string Id { get; set; } = "";

    public VOReward[] Rewards { get; set; } = [];

    public int Day { get; set; }
}

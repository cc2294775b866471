/*
 * Sets for a kind of pet how long a present takes to charge and which rewards are possible.
 */
using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Animals;

public class VOPetsTemplate : VOParkObjectTemplate
{
    /// <summary>In seconds.</summary>
    [JsonProperty("charge_time")]
    public int ChargeTime { get; set; }

    [JsonProperty("possible_rewards")]
    public List<VOReward> PossibleRewards { get; set; } = [];
}

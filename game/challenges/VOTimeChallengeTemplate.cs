/*
 * Defines the time challenges as JSON data: the base class holds what the kinds share, and
 * subclasses add what a single kind needs. Kinds that count go through the staged class, which
 * adds amounts with rewards of their own. A player's standing is kept apart from this in
 * VOTimeChallenge, which names its template by id.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Progress;

namespace Tuppets.Challenges;

/// <summary>A time challenge as it is for every player.</summary>
public class VOTimeChallengeTemplate
{
    public const string EpochType = "evolevel";
    public const string ProduceType = "produce_challenge";
    public const string UpgradeBuildingType = "upgrade_building_challenge";
    public const string CollectType = "collect_challenge";
    public const string CashBackType = "cashback_challenge";

    [JsonProperty("_id")]
    public string Id { get; set; } = "";

    [JsonProperty("type")]
    public string? Type { get; set; }

    /// <summary>In seconds.</summary>
    [JsonProperty("duration")]
    public long Duration { get; set; }

    /// <summary>For challenges that the server starts by the calendar.</summary>
    [JsonProperty("min_evolevel")]
    public int MinEvoLevel { get; set; }

    /// <summary>
    /// Left out of the written JSON when there is no date, instead of being written as null.
    /// </summary>
    [JsonProperty("start_date", NullValueHandling = NullValueHandling.Ignore)]
    public DateTime? StartDate { get; set; }

    /// <summary>
    /// A field missing from the JSON leaves the initial empty list, and an explicit null is turned
    /// into one by the setter, so readers can loop without a check.
    /// </summary>
    [JsonProperty("start_rewards")]
    public List<IReward> StartRewards { get; set => field = value ?? []; } = [];

    /// <summary>The prize.</summary>
    [JsonProperty("rewards")]
    public List<IReward> Rewards { get; set => field = value ?? []; } = [];

    /// <summary>
    /// Looked up at each read and built from the id: the id "x" asks for the text
    /// "timechallenge_x_name".
    /// </summary>
    [JsonIgnore]
    public string Name => Loca.Get("timechallenge_" + Id + "_name");

    [JsonIgnore]
    public string Description => Loca.Get("timechallenge_" + Id + "_description");
}

public class VOEpochChallengeTemplate : VOTimeChallengeTemplate
{
    /// <summary>The level to reach.</summary>
    [JsonProperty("evolevel_end")]
    public int Epoch { get; set; }
}

public class VOUpgradeBuildingChallengeTemplate : VOTimeChallengeTemplate
{
    [JsonProperty("building_id")]
    public string BuildingId { get; set; } = "";

    /// <summary>All that the building may give later, at any stage.</summary>
    [JsonProperty("possible_rewards")]
    public List<IReward> PossibleRewards { get; set => field = value ?? []; } = [];
}

/// <summary>A challenge that counts something, with a reward at some of the counts.</summary>
public abstract class VOStagedChallengeTemplate : VOTimeChallengeTemplate
{
    [JsonProperty("reward_stages")]
    public List<VOChallengeRewardStage> RewardStages { get; set => field = value ?? []; } = [];
}

public class VOChallengeRewardStage
{
    /// <summary>
    /// The count at which the rewards of this stage are due.
    /// </summary>
    [JsonProperty("amount")]
    public int Amount { get; set; }

    [JsonProperty("rewards")]
    public List<IReward> Rewards { get; set => field = value ?? []; } = [];
}

public class VOProduceChallengeTemplate : VOStagedChallengeTemplate
{
    [JsonProperty("building_built_rewards")]
    public List<IReward> BuildingBuiltRewards { get; set => field = value ?? []; } = [];
}

public class VOCollectChallengeTemplate : VOStagedChallengeTemplate;

public class VOCashBackChallengeTemplate : VOStagedChallengeTemplate;

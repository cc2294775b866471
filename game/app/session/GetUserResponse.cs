/*
 * Holds the player's record as it is read from JSON and serves it to the features through narrower
 * interfaces such as IUser. The JsonProperty names are the server's keys and have to stay as they
 * are, while the C# names are free. Collections start out empty, so a key missing from the reply
 * leaves an empty collection, not null. Much of it can be written, and because the object is
 * shared, a change is seen by all who hold it.
 */
using Newtonsoft.Json;
using Tuppets.Challenges;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>The player's record as the server keeps it.</summary>
public class GetUserResponse : IUser, IEnergyInfo, IUserFriendsInfo
{
    /// <summary>
    /// The raw name from the server. The attribute lets the serializer reach the private field;
    /// code outside goes through Username, which may show a placeholder instead.
    /// </summary>
    [JsonProperty("login")]
    private string? _login;

    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("payment_id")]
    public long PaymentId { get; set; }

    [JsonProperty("portal_game_unr")]
    public long PortalGameId { get; set; }

    /// <summary>
    /// GetUserCall reads the same key from the reply beforehand, to set the clock difference by
    /// which the other times are read.
    /// </summary>
    [JsonProperty("server_time")]
    public DateTime ServerTime { get; set; }

    public UserRole Role { get; set; }

    public Settings Settings { get; set; } = new();

    public WarehouseData Warehouse { get; set; } = new();

    public Dictionary<string, float> Statistics { get; set; } = [];

    [JsonProperty("tutorials_todo")]
    public List<string> TutorialsToDo { get; set; } = [];

    public float Energy { get; set; }

    [JsonProperty("max_energy")]
    public float MaxEnergy { get; set; }

    [JsonProperty("unlocked_objects")]
    public HashSet<MongoId> UnlockedObjects { get; set; } = [];

    [JsonProperty("finished_research")]
    public List<MongoId> FinishedResearch { get; set; } = [];

    public int EvoLevel { get; set; }

    [JsonProperty("story_tasks")]
    public List<VOUserStoryTask> StoryTasks { get; set; } = [];

    /// <summary>Until then a friend's help lasts.</summary>
    [JsonProperty("friend_buff_active_time")]
    public EpochTime? FriendBuffActiveTime { get; set; }

    [JsonProperty("max_friends")]
    public int MaxFriendSlots { get; set; }

    [JsonProperty("pending_rewards")]
    public List<VOReward> PendingRewards { get; set; } = [];

    // Left out when there is none: the server can't read null here, and neither can the game.
    [JsonProperty("time_challenge", NullValueHandling = NullValueHandling.Ignore)]
    public VOTimeChallenge? TimeChallenge { get; set; }

    [JsonProperty("time_challenges")]
    public List<VOTimeChallenge> TimeChallenges { get; set; } = [];

    [JsonProperty("premium_chests")]
    public List<string> PremiumChests { get; set; } = [];

    [JsonProperty("is_intern")]
    public bool IsIntern { get; set; }

    [JsonProperty("payment_store_items")]
    public Dictionary<string, PaymentStoreItemInfo> BoughtItems { get; set; } = [];

    [JsonProperty("payment_items")]
    public Dictionary<string, PaymentItemInfo> BoughtPaymentItems { get; set; } = [];

    /// <summary>When the player watched the videos of the last days.</summary>
    [JsonProperty("video_ads")]
    public List<DateTime> WatchedVideos { get; set; } = [];

    /// <summary>
    /// Unlike the other lists this one has no empty default, so check for null before going through
    /// it.
    /// </summary>
    [JsonProperty("boosts")]
    public List<VOBoost>? Boosts { get; set; }

    /// <summary>
    /// Reading and writing aren't symmetric: a name that is set stays hidden behind the placeholder
    /// until Settings.UsernameValidated is true. It is kept out of the JSON, or the translated
    /// placeholder could end up there; _login carries the name.
    /// </summary>
    [JsonIgnore]
    public string Username
    {
        get => Settings.UsernameValidated ? _login ?? "" : Loca.Get("username_placeholder");
        set => _login = value;
    }

    /// <summary>
    /// Worked out from Role at each call, so it has no key of its own in the JSON.
    /// </summary>
    [JsonIgnore]
    public bool MayCheat => Role is UserRole.Tester or UserRole.Admin;

    /// <summary>
    /// The public property keeps the concrete type, which the serializer can create; features that
    /// hold an IUser see the interface.
    /// </summary>
    ISettings IUser.Settings => Settings;
}

/*
 * Drives a real UserManager and UserService against a Session whose server replies are written by
 * the tests. A test calls the manager, reads the waiting request with Sent, answers it, and then
 * looks at the messages noted in _events or at what was stored. The class is its own IConfig, and
 * TestRewards stands in for the reward manager so that handlers can be called directly. Requests
 * are looked at oldest first, so each has to be answered before the next one can be checked.
 */
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Core.Tests;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tests;
using Tuppets.Ui;

namespace Tuppets.App.Tests;

public sealed class UserManagerTests : IDisposable, IConfig
{
    /// <summary>
    /// $time and $more are filled in by Receive. There is no comma before $more, so whatever is put
    /// there must begin with one or be empty.
    /// </summary>
    private const string SmallRecord = """
        {"_id":"p1","server_time":$time,"role":0,"login":"Ann","settings":{"username_validated":true,"enable_high_graphics":true},
         "energy":80,"max_energy":100,"evolevel":2,"max_friends":7$more}
        """;

    private readonly Session _session = new();
    private readonly UserManager _manager;
    private readonly List<string> _events = [];

    /// <summary>
    /// The service needs its configuration before the manager sends anything. The subscriptions
    /// come last and write one line per message, so the order of _events is the order of
    /// publishing.
    /// </summary>
    public UserManagerTests()
    {
        var service = new UserService(_session.Gateway);
        service.Configure(this);
        _manager = new UserManager(_session.Bus, service, Fake.Silent<ISettingsManager>(), Fake.Silent<IEvoLevelManager>());
        _session.Services.RegisterInstance<IUserManager>(null, _manager);
        _session.Services.RegisterSingleton<ParkSimulator, ParkSimulator>();
        Rewards = new TestRewards(_session);
        _session.Services.RegisterInstance<IRewardManager>(null, Rewards);
        _ = _session.Bus.Subscribe<EnergyChangedMessage>(m => _events.Add($"energy {m.EnergyInfo.Energy}"));
        _ = _session.Bus.Subscribe<RefillEnergyMessage>(m => _events.Add($"refill {m.EnergyInfo.Energy}"));
        _ = _session.Bus.Subscribe<ValidatedCredentialsMessage>(m => _events.Add(m.MessageReason.ToString()));
        _ = _session.Bus.Subscribe<UserLoggedInMessage>(_ => _events.Add("logged in"));
    }

    private TestRewards Rewards { get; }

    private ProtectedStore Store => _session.World.System<ProtectedStore>();

    public void Dispose() => _session.Dispose();

    [Fact]
    public void The_server_learns_version_and_device()
    {
        bool? valid = null;
        _ = _session.Bus.Subscribe<GameVersionValidatedMessage>(m => valid = m.VersionValid);
        var device = _session.World.System<Device>();
        (device.AppVersion, device.Platform, device.Language) = ("2.7.113", "Linux", "German");
        _manager.ValidateVersion();
        // The checksum covers version, platform and the configured secret joined without
        // separators. GetValue returns the path in angle brackets, which is why the secret shows
        // up as "<secrets/version>".
        Assert.Equal([MD5Helper.CalculateHash("2.7.113Linux<secrets/version>"), "2.7.113", "Linux"], Sent().Select(p => (string)p!));
        _session.Answer("""{"result":true}""");
        Assert.True(valid);

        _manager.GetContentLocation();
        // Only the first two parts of the version are sent here: 2.7.113 becomes 2.7.
        Assert.Equal(["2.7", "Linux"], Sent().Select(p => (string)p!));
        _session.Answer("""{"result":{"Host":"http://c","Path":"/m.xml","AnimationVersion":"a52"}}""");
        Assert.Equal(("http://c/m.xml", "a52", 52), (_session.StartUp.Content, _session.StartUp.AnimationVersion, _session.StartUp.AssetBundlesVersion));

        _manager.Login(null);
        var identity = (string)Sent()[0]!;
        Assert.Matches("^[0-9A-F]{128}$", identity);
        Assert.Equal(("2.7.113", "DE", "google"), ((string?)Sent()[1]!["client_version"], (string?)Sent()[1]!["language"], (string?)Sent()[1]!["client_store"]));
        _session.Answer("""{"result":1}""");
        Assert.Equal(["logged in"], _events);
        // Null and an empty name both fall back on the stored device identity, so the one made up
        // at the first login has to be sent again.
        _manager.Login("");
        Assert.Equal(identity, (string)Sent()[0]!);
    }

    /// <summary>
    /// The first character is dropped whatever it is, and the rest is read as a number: "a48" gives
    /// 48, but "48" gives 8. If the rest is no number, as in "north", the version is 47.
    /// </summary>
    [Theory]
    [InlineData("a48", 48)]
    [InlineData("48", 8)]
    [InlineData("north", 47)]
    [InlineData("", 47)]
    public void The_bundles_version_follows_a_letter(string text, int expected)
    {
        _manager.GetContentLocation();
        _session.Answer($$$"""{"result":{"Host":"h","AnimationVersion":"{{{text}}}"}}""");
        Assert.Equal(expected, _session.StartUp.AssetBundlesVersion);
    }

    /// <summary>
    /// Only -3 deletes a login, and only the one that was used. 0 and null also end the session
    /// with WrongCredentials but keep everything, and -7 reports a ban and keeps everything as
    /// well.
    /// </summary>
    [Theory]
    [InlineData("device", "-3", "portal account", TerminateError.WrongCredentials)]
    [InlineData("device", "0", "device portal account", TerminateError.WrongCredentials)]
    [InlineData("device", "null", "device portal account", TerminateError.WrongCredentials)]
    [InlineData("account", "-3", "device portal", TerminateError.WrongCredentials)]
    [InlineData("account", "-7", "device portal account", TerminateError.AccountBanned)]
    public void Only_the_refused_login_is_forgotten(string login, string code, string left, TerminateError end)
    {
        // All three kinds of login are stored beforehand, so that a deletion which reaches too far
        // is noticed.
        UniqueIdentifier.Identifier = "me";
        new PortalLoginData("ann", "pw").SaveToPlayerPrefs();
        Bootstrap.SetNewLoginData("ann", "pw");
        if (login == "device")
            _manager.Login(null);
        else
            _manager.ValidateLogin("ann", "pw", "");
        _session.Answer($$"""{"result":{{code}}}""");

        var kept = new List<string>();
        if (Store.Has("PlayerId"))
            kept.Add("device");
        if (PortalLoginData.Exists())
            kept.Add("portal");
        if (Store.Has("LoginData"))
            kept.Add("account");
        Assert.Equal(left, string.Join(' ', kept));
        Assert.Equal(end, Assert.Single(_session.Ends).ErrorType);
        Assert.Empty(_events);
    }

    [Fact]
    public void What_another_server_refuses_still_opens_the_park_at_home()
    {
        UniqueIdentifier.Identifier = "me";
        Bootstrap.SetNewLoginData("ann", "pw");
        var servers = _session.World.System<ConfigOverrides>();
        // Logins are kept apart by server. With the override set, the old ones are out of sight
        // and Login makes up a new identity, which is the only one the refusal deletes.
        servers.Server = "example.org";
        Assert.False(Bootstrap.HasOldLoginData(out _));
        _manager.Login(null);
        Assert.NotEqual("me", (string)Sent()[0]!);
        _session.Answer("""{"result":-3}""");
        Assert.Equal("", UniqueIdentifier.Identifier);
        // Taking the override back brings the first identity and account into view again,
        // untouched.
        servers.Server = "";
        Assert.Equal(("me", "ann"), (UniqueIdentifier.Identifier, Bootstrap.LoginData.LoadFromPlayerPrefs()!.Name));
    }

    [Fact]
    public void The_record_reaches_everybody_in_order()
    {
        _ = _session.Bus.Subscribe<AddPendingRewardMessage>(m =>
        {
            _events.Add("pending " + m.Reward.Params["decoration_id"]);
            // Clicking the message is what grants the reward; without this call nothing would
            // reach Rewards.Placed.
            m.OnClick(m.Reward);
        });
        // The maximum is read from the manager, not from the message, which shows that the energy
        // is already taken over when the record is announced.
        _ = _session.Bus.Subscribe<UserDataReceivedMessage>(m => _events.Add($"record {m.UserData.Username} {_manager.EnergyInfo.MaxEnergy}"));
        _ = _session.Bus.Subscribe<SettingsChangedMessage>(m => _events.Add("settings " + m.Settings.UsernameValidated));
        _manager.Initialize();
        // Initialize only sends the request. The manager counts as initialized once the record has
        // been answered and worked through.
        Assert.False(_manager.IsInitialized);
        Receive(""","pending_rewards":[{"type":"Decoration","params":{"decoration_id":"tree"}},{"type":"Decoration","params":{"decoration_id":"bush"}}]""");

        Assert.Equal(["pending tree", "pending bush", "energy 80", "record Ann 100", "settings True"], _events);
        Assert.Equal(["tree", "bush"], Rewards.Placed);
        Assert.Equal((7, 1, true), (_manager.MaxFriendSlots, _session.World.System<Device>().QualityLevel, _manager.IsInitialized));
    }

    [Fact]
    public void Times_in_the_first_record_are_moved_to_the_devices_clock()
    {
        _manager.Initialize();
        var ahead = TimeSpan.FromHours(3);
        // The server's clock is set three hours behind the device, so the difference is +10800
        // seconds and a buff time of 1700000000 becomes 1700010800. The tolerance of one second
        // covers the rounding to whole seconds.
        Receive(""","friend_buff_active_time":1700000000,"pending_rewards":null""", ahead);
        Assert.Equal(ahead.TotalSeconds, _manager.ClientServerTimeDiff.TotalSeconds, 1.0);
        Assert.Equal(1700000000 + ahead.TotalSeconds, ((GetUserResponse)_manager.User).FriendBuffActiveTime!.ToLong(), 1.0);
        Assert.Empty(_manager.User.PendingRewards);

        _manager.DeInitialize();
        _manager.Initialize();
        // This second record carries no server_time, and the difference found earlier has to
        // survive both the restart and the missing value.
        _session.Answer("{\"result\":" + SmallRecord.Replace("\"server_time\":$time,", "").Replace("$more", "") + "}");
        Assert.Equal(ahead.TotalSeconds, _manager.ClientServerTimeDiff.TotalSeconds, 1.0);
    }

    [Fact]
    public void Energy_stays_between_nothing_and_its_maximum()
    {
        _manager.Initialize();
        Receive("");
        _events.Clear();
        // The record starts at 80 of 100. Asking for 80.5 is refused without a message, and 80
        // leads to 0. SetEnergy(-3) is held at 0 and changes nothing, so it stays silent; a gain
        // of 30 gives 30, 170 is held at 100, and the final 100 is silent again.
        Assert.False(_manager.UseEnergy(80.5f));
        Assert.True(_manager.UseEnergy(80));
        _manager.SetEnergy(-3);
        _manager.AdvanceSimulation(new ParkState { EnergyGain = 30 });
        _manager.SetEnergy(170);
        _manager.SetEnergy(100);
        Assert.Equal(["energy 0", "energy 30", "energy 100"], _events);

        _events.Clear();
        // A reward of 50 on a full store is announced although the value stays at 100. The refill
        // has a message type of its own, and the level reward raises 2 to 3.
        Rewards.Handlers[RewardType.Energy](new Dictionary<string, string> { ["amount"] = "50" });
        _manager.UseEnergy(60);
        Rewards.Handlers[RewardType.RefillEnergy]([]);
        Rewards.Handlers[RewardType.EvoLevel]([]);
        Assert.Equal(["energy 100", "energy 40", "refill 100"], _events);
        Assert.Equal(3, _manager.User.EvoLevel);
    }

    [Theory]
    [InlineData(1, "AccountSet", true)]
    [InlineData(-2, "UsernameAllreadyGiven", false)]
    [InlineData(0, "Refused", false)]
    public void An_account_is_kept_for_the_next_start_once_the_server_has_it(int code, string told, bool isKept)
    {
        _manager.Initialize();
        Receive("");
        _events.Clear();
        // The recording has to begin before SetAccount, since it must show that the password is
        // not logged on the way out or on the way back.
        using var log = new RecordedLog();
        _manager.SetAccount("Ann", "s3cret");
        // Nothing is stored while the request is open; only the answer 1 makes the account
        // available for the next start.
        Assert.False(Store.Has("LoginData"));
        _session.Answer($$"""{"result":{{code}}}""");
        Assert.Equal([told], _events);
        Assert.Equal(isKept ? "s3cret" : null, Bootstrap.LoginData.LoadFromPlayerPrefs()?.Password);
        Assert.DoesNotContain(log.Texts, text => text.Contains("s3cret"));
    }

    string? IConfig.GetValue(string path) => $"<{path}>";

    void IConfig.SetValue(string value, string key) => throw new NotSupportedException();

    /// <summary>
    /// Reads the parameters of the oldest waiting request. It fails if nothing has been sent.
    /// </summary>
    private JArray Sent() => (JArray)JObject.Parse(_session.Transport.Sent[0].postData!)["params"]!;

    /// <summary>
    /// Derives the server's time from the world's device clock, so a positive deviceAhead means
    /// that the server lags behind. Left out, it is zero and both clocks agree.
    /// </summary>
    private void Receive(string more, TimeSpan deviceAhead = default)
    {
        var time = new DateTimeOffset(_session.World.Time.DeviceUtc - deviceAhead).ToUnixTimeSeconds();
        _session.Answer("{\"result\":" + SmallRecord.Replace("$time", time.ToString()).Replace("$more", more) + "}");
    }

    private sealed class TestRewards(Session session) : RewardManager(new ProductService(session.Gateway), session.Bus)
    {
        public Dictionary<RewardType, RewardHandler> Handlers { get; } = [];

        public List<string> Placed { get; } = [];

        /// <summary>
        /// The first handler for a type is kept and a repeated one is ignored, so initializing the
        /// manager twice does not throw.
        /// </summary>
        public override void AddRewardHandler(RewardType type, RewardHandler handler) => Handlers.TryAdd(type, handler);

        /// <summary>
        /// Notes the decoration instead of placing it, so pending rewards in these tests need a
        /// "decoration_id".
        /// </summary>
        public override void GrantPendingReward(VOReward reward) => Placed.Add(reward.Params["decoration_id"]);
    }
}

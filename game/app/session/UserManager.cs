/*
 * Runs the player's session from version check to loaded record. The constructor attaches handlers
 * to the service's calls; the public methods only start those calls, and results come back through
 * the handlers and go out as bus messages. The different logins share OnLogin, each with its own
 * way of forgetting a refused credential. InitializeSelf later requests the player's record, and
 * OnUser stores it, spreads its settings and energy, and completes the initialization.
 */
using System.Globalization;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>The player's session: login, record, energy and account.</summary>
public partial class UserManager : InitializableService, IUserManager, IEnergyProvider, ISimulationListener, IEvoLevelProvider, IUserFriendsInfo
{
    /// <summary>
    /// Answer codes of the login and account calls, compared as plain numbers in the handlers. They
    /// must match what the server sends.
    /// </summary>
    public const int SUCCESS = 1;
    public const int FAILURE = 0;
    public const int FAILURE_IDENTITY_NOT_FOUND = -1;
    public const int FAILURE_IDENTITY_AMBIGUOUS = -2;
    public const int FAILURE_CREDENTIAL_INVALID = -3;
    public const int FAILURE_UNCATEGORIZED = -4;
    public const int FAILURE_LINK_PORTAL = -5;
    public const int FAILURE_ACCOUNT_DELETED = -6;
    public const int FAILURE_ACCOUNT_BANNED = -7;

    /// <summary>
    /// Used when the content location brings no readable version number.
    /// </summary>
    private const int DefaultBundlesVersion = 47;

    private readonly UserService _userService;
    private readonly ISettingsManager _settingsManager;
    private readonly IEvoLevelManager _evoLevelManager;

    /// <summary>
    /// Null until OnUser has received the record; User hides this from the compiler, so its readers
    /// must wait until then.
    /// </summary>
    private IUser? _user;

    public UserManager(IMessageBus bus, UserService userService, ISettingsManager settingsManager, IEvoLevelManager evoLevelManager) : base(bus)
    {
        _userService = userService;
        _settingsManager = settingsManager;
        _evoLevelManager = evoLevelManager;

        userService.validateVersion.OnComplete += valid => _bus.Publish(new GameVersionValidatedMessage(this, valid));
        userService.getContentLocation.OnComplete += OnContentLocation;
        // The second argument to OnLogin removes the credential this login used. Only the device
        // identity looks at the code first, because losing it is worse than typing a password
        // again.
        userService.loginAction.OnComplete += code => OnLogin(code, () => ForgetDevice(code));
        userService.validateLogin.OnComplete += code => OnLogin(code, Bootstrap.RemoveoldLoginData);
        userService.loginPortal.OnComplete += code => OnLogin(code, PortalLoginData.Remove);
        // Steam and session logins pass null: a refusal deletes nothing here.
        userService.loginActionSteam.OnComplete += code => OnLogin(code, null);
        userService.loginWithSessionId.OnComplete += code => OnLogin(code, null);
        // Positive when the device is ahead: 12:00:05 here against 12:00:00 from the server gives
        // five seconds.
        userService.getUser.ServerTimeRead += time => ClientServerTimeDiff = World.Current.Time.DeviceUtc - time;
        userService.getUser.OnComplete += OnUser;
        // Attaches the account and portal handlers, which live with the account methods.
        ListenToAccount();

        userService.validateVersion.OnError += Logger.Log;
        userService.getContentLocation.OnError += Logger.Log;
        userService.getUser.OnError += Logger.Log;
        foreach (var login in new[]
        {
            userService.loginAction, userService.validateLogin, userService.loginPortal, userService.loginActionSteam, userService.loginWithSessionId,
        })
            login.OnError += Logger.Log;
    }

    public override int PriorityNum => 1;

    public override InitPriority Priority => InitPriority.PreInit;

    public TimeSpan ClientServerTimeDiff { get; private set; }

    public IUser User => _user!;

    /// <summary>
    /// Looked up anew at each read, so it follows User.EvoLevel when a reward raises it.
    /// </summary>
    public IEvoLevel? EvoLevel => _evoLevelManager.GetEvoLevelData(User.EvoLevel);

    public int MaxFriendSlots { get; set; }

    public void ValidateVersion() => _userService.ValidateVersion();

    public void GetContentLocation() => _userService.GetContentLocation();

    public void Login(string? customUniqueIdentifier) => _userService.Login(customUniqueIdentifier);

    public void LoginSteam(string sessionTicket, string steamUserName) => _userService.LoginSteam(sessionTicket, steamUserName);

    public void ValidateLogin(string username, string password, string uniqueId) => _userService.ValidateLogin(username, password, uniqueId);

    public void LoginWithSessionId(string sessionId) => _userService.LoginWithSessionId(sessionId);

    public void LoginWithPortalData(string username, string password) => _userService.LoginWithPortalData(username, password);

    /// <summary>
    /// Only starts the loading. The service counts as initialized when OnUser gets the answer, not
    /// when this method returns.
    /// </summary>
    protected override void InitializeSelf()
    {
        _userService.GetUser();
        var rewards = ServiceLocator.Get<IRewardManager>();
        // The handlers reach the user and the energy when a reward is granted, not now, so they
        // can be registered while the record is still on its way.
        rewards.AddRewardHandler(RewardType.EvoLevel, _ => User.EvoLevel++);
        rewards.AddRewardHandler(RewardType.Energy, GrantEnergy);
        rewards.AddRewardHandler(RewardType.RefillEnergy, _ => GrantFullEnergy());
    }

    protected override void DeInitializeSelf()
    {
    }

    // Without an account nothing but the device's identity leads to the park: only a server that does not know it any
    // more may end it, never one that merely failed.
    private static void ForgetDevice(int? code)
    {
        // Null, FAILURE and the other codes keep the identity, although OnLogin still ends the
        // game for them.
        if (code is FAILURE_IDENTITY_NOT_FOUND or FAILURE_CREDENTIAL_INVALID or FAILURE_ACCOUNT_DELETED)
            UniqueIdentifier.DeleteIdentifier();
    }

    private static void OnContentLocation(GetContentLocationResponse location)
    {
        var version = location.AnimationVersion ?? "";
        var startUp = StartUp.Component!;
        startUp.AnimationVersion = version;
        // Skips the first character and parses the rest: "a52" gives 52, while "", "a" and "abc"
        // give DefaultBundlesVersion.
        startUp.AssetBundlesVersion = version.Length > 1 && int.TryParse(version.AsSpan(1), CultureInfo.InvariantCulture, out var number) ? number : DefaultBundlesVersion;
        startUp.SetContentLocations(location.Host, location.Path);
    }

    /// <param name="code">What the server answered.</param>
    /// <param name="forget">Deletes the stored login that was refused; the others may still be good.</param>
    private void OnLogin(int? code, Action? forget)
    {
        // A null code matches neither case and lands in default, like any refusal other than a
        // ban.
        switch (code)
        {
            case SUCCESS:
                Logger.Log("Du bist jetzt eingeloggt!");
                // Registered only after an accepted login, and before the message, so that energy
                // can already grow when listeners react.
                ServiceLocator.Get<ParkSimulator>().RegisterSimulationListener(this);
                _bus.Publish(new UserLoggedInMessage(this));
                Logger.Log("Login time: " + World.Current.Time.RealNow.ToString(CultureInfo.InvariantCulture));
                break;
            // Leaves the stored login alone, since the ban does not make the credentials wrong.
            case FAILURE_ACCOUNT_BANNED:
                Logger.Log(Loca.Get("popup_account_banned_title"), LogLevel.Error);
                _bus.Publish(new TerminateGameMessage(this, TerminateError.AccountBanned));
                break;
            default:
                forget?.Invoke();
                Logger.Log(Loca.Get("wrong_credentials"), LogLevel.Error);
                _bus.Publish(new TerminateGameMessage(this, TerminateError.WrongCredentials));
                break;
        }
    }

    /// <summary>
    /// Takes over the received record. The order matters: _user comes first because listeners may
    /// read User, and the values are spread before UserDataReceivedMessage tells others to use
    /// them.
    /// </summary>
    private void OnUser(GetUserResponse user)
    {
        _user = user;
        user.PendingRewards ??= [];
        // Loops over a copy, so the list may change while the messages are handled. Each message
        // carries the callback that grants its reward.
        foreach (var reward in user.PendingRewards.ToArray())
            _bus.Publish(new AddPendingRewardMessage(this, reward, pending => ServiceLocator.Get<IRewardManager>().GrantPendingReward(pending)));

        if (_settingsManager != null)
            _settingsManager.Settings = user.Settings;
        World.Current.System<Device>().QualityLevel = user.Settings.HighGraphicsEnabled ? 1 : 0;
        // The record itself serves as the energy info, bringing maximum and current value
        // together.
        UpdateEnergy(user);
        MaxFriendSlots = user.MaxFriendSlots;

        _bus.Publish(new UserDataReceivedMessage(this, user));
        _bus.Publish(new SettingsChangedMessage(this, user.Settings));
        // Comes last, so whoever waits for this service finds user, settings and energy in place.
        // A later answer refreshes the data without setting the flag again.
        if (!IsInitializedSelf)
            IsInitializedSelf = true;
    }
}

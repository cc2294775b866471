/*
 * Wraps the server's user calls, one field per call, and sends them with their arguments. Callers
 * start a request by method and hear the answer on the field's own events, which UserManager
 * subscribes to. Portal requests take two steps: a PortalConnectionHandler first logs in or
 * registers at the portal, and only its token and secret go on to the game server. Notifications
 * travel as batched commands instead, and return through HandleNotifications. Configure must come
 * before version checks, device logins and portal requests, as they read the configuration.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>The server's calls about the player and the account.</summary>
public class UserService : BaseService, IConfigurable
{
    /// <summary>
    /// Public so that others can attach to OnComplete and OnError; a nullable result lets a login
    /// answer arrive without a code.
    /// </summary>
    public readonly DunmarJsonCall<int?> loginAction;
    public readonly DunmarJsonCall<int?> loginActionSteam;
    public readonly GetUserCall getUser;
    public readonly DunmarJsonCall<int?> validateLogin;
    public readonly DunmarJsonCall<bool> validateVersion;
    public readonly DunmarJsonCall<GetNotificationsResponse> getNotifications;
    public readonly DunmarJsonCall<MongoId> setNotificationFetched;
    public readonly DunmarJsonCall<ChangeUserNameResponse> changeUserName;
    public readonly DunmarJsonCall<int> setAccount;
    public readonly DunmarJsonCall<int> validateUsername;
    public readonly DunmarJsonCall<GetContentLocationResponse> getContentLocation;
    public readonly DunmarJsonCall<int?> loginWithSessionId;
    public readonly DunmarJsonCall<int?> connectPortal;
    public readonly DunmarJsonCall<int?> loginPortal;

    /// <summary>
    /// Null until Configure has run, despite the type.
    /// </summary>
    private IConfig _config = null!;

    public UserService(IRemoteServices remoteServices) : base(remoteServices, "user")
    {
        loginAction = new DunmarJsonCall<int?>(this, "loginAction");
        loginActionSteam = new DunmarJsonCall<int?>(this, "loginActionSteam");
        getUser = new GetUserCall(this);
        validateLogin = new DunmarJsonCall<int?>(this, "validateLogin");
        validateVersion = new DunmarJsonCall<bool>(this, "validateVersion");
        getNotifications = new DunmarJsonCall<GetNotificationsResponse>(this, "getNotifications");
        setNotificationFetched = new DunmarJsonCall<MongoId>(this, "setNotificationFetched");
        changeUserName = new DunmarJsonCall<ChangeUserNameResponse>(this, "changeUserName");
        // The remote name differs from the field's here, as it does for validateUsername,
        // connectPortal and loginPortal. The string is what the server knows, so renaming a field
        // must not touch it.
        setAccount = new DunmarJsonCall<int>(this, "setLoginPassword");
        validateUsername = new DunmarJsonCall<int>(this, "checkLoginExists");
        getContentLocation = new DunmarJsonCall<GetContentLocationResponse>(this, "getContentLocation");
        loginWithSessionId = new DunmarJsonCall<int?>(this, "loginWithSessionId");
        connectPortal = new DunmarJsonCall<int?>(this, "linkPortalAccount");
        loginPortal = new DunmarJsonCall<int?>(this, "portalLogin");
    }

    /// <summary>
    /// Raised by HandleNotifications, not by the getNotifications field.
    /// </summary>
    public event Action<GetNotificationsResponse>? OnGetNotificationsComplete;

    /// <summary>The portal refused an account that was to be linked.</summary>
    public event Action<PortalErrorCode>? EventPortalConnectionError;

    /// <summary>The portal refused the login at the start of the game.</summary>
    public event Action<PortalErrorCode>? EventPortalLoginError;

    private static Device Device => World.Current.System<Device>();

    public void Configure(IConfig config)
    {
        _config = config;
        // Sets up the encrypted preferences with the configured secret, so this has to precede
        // reading or writing them.
        PlayerPrefsEncrypted.Setup(config.GetValue("secrets/preferences") ?? "");
    }

    public void ValidateVersion()
    {
        // Version, platform and secret are joined without separators, in this order. A change in
        // either alters the hash, and the server could no longer match it with the version and
        // platform sent beside it.
        var proof = Device.AppVersion + Device.Platform + _config.GetValue("secrets/version");
        Send(validateVersion, MD5Helper.CalculateHash(proof), Device.AppVersion, Device.Platform);
    }

    /// <summary>
    /// Sends only the first two parts of the version: "1.4.2" becomes "1.4", so builds differing in
    /// the third part ask for the same content.
    /// </summary>
    public void GetContentLocation() => Send(getContentLocation, string.Join('.', Device.AppVersion.Split('.').Take(2)), Device.Platform);

    /// <param name="customUniqueIdentifier">Empty for the identity of this device.</param>
    public void Login(string? customUniqueIdentifier)
    {
        // A given identifier is used as it is and not stored. Otherwise the stored identity is
        // taken, or a hashed one is made and kept; the secret plays a part only in that making.
        var identity = string.IsNullOrEmpty(customUniqueIdentifier)
            ? UniqueIdentifier.GetUniqueDeviceIdentifier(true, _config.GetValue("secrets/device") ?? "")
            : customUniqueIdentifier;
        // The answer reaches UserManager.OnLogin, where a refusal may delete the identity sent
        // here.
        Send(loginAction, identity, PlayerInfos.Get());
    }

    public void LoginSteam(string sessionTicket, string steamUserName) => Send(loginActionSteam, sessionTicket, PlayerInfos.Get(), steamUserName);

    /// <summary>
    /// The argument order is the server's parameter order, so it must stay as it is; the same goes
    /// for the other Send calls.
    /// </summary>
    public void ValidateLogin(string username, string password, string uniqueId) => Send(validateLogin, username, password, uniqueId, PlayerInfos.Get());

    public void LoginWithSessionId(string sessionId) => Send(loginWithSessionId, sessionId, PlayerInfos.Get());

    public void GetUser() => Send(getUser);

    public void SetAccount(string username, string password) => Send(setAccount, username, password);

    public void ValidateUsername(string username) => Send(validateUsername, username);

    /// <summary>
    /// The password goes to the portal alone; the game server gets the token and secret issued for
    /// it. A portal error raises EventPortalLoginError, and loginPortal is then not sent.
    /// </summary>
    public void LoginWithPortalData(string username, string password)
        => OpenPortal(account => Send(loginPortal, account.AccessToken, account.Secret, PlayerInfos.Get()), error => EventPortalLoginError?.Invoke(error))
            .Login(username, password);

    /// <summary>
    /// Linking an existing account and registering a new one differ only in the portal step; both
    /// end in the connectPortal call.
    /// </summary>
    public void ConnectPortalAccount(string username, string password) => OpenPortalForLink().Login(username, password);

    public void RegisterPortalAccount(string username, string password, string email) => OpenPortalForLink().Register(username, password, email);

    /// <summary>Asks with the next batch for what the server has to tell.</summary>
    public virtual void GetNotifications() => new GetNotificationCommand(this).Execute();

    /// <summary>
    /// Goes out as a command with a batch, not through the setNotificationFetched field.
    /// </summary>
    public virtual void SetNotificationFetched(MongoId id, Dictionary<string, string>? param) => new SetNotificationFetchedCommand(id, param).Execute();

    /// <summary>
    /// Lets code within the assembly raise the event, which C# otherwise allows only inside this
    /// class.
    /// </summary>
    internal void HandleNotifications(GetNotificationsResponse notifications) => OnGetNotificationsComplete?.Invoke(notifications);

    /// <summary>
    /// Sends no player infos, unlike the portal login, and reports errors to the linking event, so
    /// that a failed link does not end the game as a failed login does.
    /// </summary>
    private PortalConnectionHandler OpenPortalForLink()
        => OpenPortal(account => Send(connectPortal, account.AccessToken, account.Secret), error => EventPortalConnectionError?.Invoke(error));

    /// <summary>
    /// Makes a fresh handler for each attempt, so callbacks of an earlier one can't fire again. The
    /// caller starts it with Login or Register, after connection data and callbacks are in place.
    /// </summary>
    private PortalConnectionHandler OpenPortal(Action<PortalLoginResponse> onComplete, Action<PortalErrorCode> onError)
    {
        var handler = new PortalConnectionHandler();
        handler.SetConnectionData(PortalConnectionData.GetDefault(_config));
        handler.OnLoginComplete += onComplete;
        handler.OnError += onError;
        return handler;
    }
}

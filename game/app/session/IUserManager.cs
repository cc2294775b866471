namespace Tuppets.App;

/// <summary>The player's session with the server.</summary>
public interface IUserManager
{
    void Login(string customUniqueIdentifier);

    void ValidateLogin(string username, string password, string uniqueId);

    void LoginWithSessionId(string sessionId);

    /// <summary>The player's record; none before the first login is through.</summary>
    IUser User { get; }

    void ValidateVersion();

    /// <summary>The device's time minus the server's.</summary>
    TimeSpan ClientServerTimeDiff { get; }

    void SetAccount(string username, string password);

    void ValidateUsername(string username);

    void GetContentLocation();

    void ConnectPortalAccount(string username, string password);

    void LoginWithPortalData(string username, string password);

    void RegisterPortalAccount(string username, string password, string email);

    void LoginSteam(string sessionTicket, string steamUserName);
}

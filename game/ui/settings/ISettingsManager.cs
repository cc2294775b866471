namespace Tuppets.Ui;

/// <summary>The player's settings and account.</summary>
public interface ISettingsManager
{
    ISettings Settings { get; set; }

    void ChangeEmail(string newMail, string password);

    void ChangePassword(string oldPassword, string newPassword);

    void DeleteAccount(string password);

    void SaveSettings(ISettings settings);

    /// <summary>Ids of the avatars that the player can choose from.</summary>
    IReadOnlyList<string> GetAvatars();

    void ChangeFriendFeatureEnabled(bool value);

    /// <summary>Starts the game anew as that player.</summary>
    void LoginWithNewCredentials(string username, string password);

    /// <summary>Starts the game anew with an account of the portal.</summary>
    void LoginWithNewPortalData(string username, string password);
}

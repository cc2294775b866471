/*
 * Defines four calls to the server's "user" service. Three have a method that sends them, and
 * their answers arrive through OnComplete and OnError of the public fields. checkLogin has no such
 * method: its user calls the field directly and passes the handler along.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>The server's calls about the account behind the settings.</summary>
public class SettingsService : BaseService
{
    public readonly DunmarJsonCall<ChangeEmailResponse> changeEmail;
    public readonly DunmarJsonCall<bool> changePassword;
    public readonly DunmarJsonCall<bool> deleteAccount;
    public readonly DunmarJsonCall<bool> checkLogin;

    public SettingsService(IRemoteServices remoteServices) : base(remoteServices, "user")
    {
        changeEmail = new DunmarJsonCall<ChangeEmailResponse>(this, "changeEmail");
        changePassword = new DunmarJsonCall<bool>(this, "changePassword");
        deleteAccount = new DunmarJsonCall<bool>(this, "deleteAccount");
        checkLogin = new DunmarJsonCall<bool>(this, "checkLogin");
    }

    /// <summary>
    /// Sent with the password first, the reverse of this method's parameters; swapping them would
    /// still compile, as both are strings.
    /// </summary>
    public void ChangeEmail(string newMail, string password) => Send(changeEmail, password, newMail);

    public void ChangePassword(string oldPassword, string newPassword) => Send(changePassword, oldPassword, newPassword);

    public void DeleteAccount(string password) => Send(deleteAccount, password);
}

using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Friends;

/// <summary>Says that there are no friends to list. It opens after a visit.</summary>
public class FriendsWindow : BaseWindow
{
    /// <summary>Friends know each other by name, so whoever has none is asked for one.</summary>
    public void ValidateUsername()
    {
        if (!_serviceLocator.GetService<IUserManager>().User.Settings.UsernameValidated)
            AccountPrompt.AskForName(null);
    }

    protected override void Init()
    {
        base.Init();
        ValidateUsername();
    }
}

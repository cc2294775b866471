/*
 * Shows the player's id, name, game version and avatar choice, plus buttons for the account and
 * for pages on the web. OnAwake builds the avatar list, Init fills the window and listens for a
 * changed name or login, and DeInit writes the chosen avatar into the settings and saves them. In
 * between, a tap on an avatar changes only _selectedAvatarId, which is then handed to the list
 * entries.
 */
using System.Collections;
using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>The player's face, name and account, and the ways to everything else that can be set.</summary>
public partial class SettingsWindow : BaseWindow
{
    private ISettingsManager _settingsManager = null!;
    private IUserManager _userManager = null!;
    private ILocalization _loca = null!;
    private ISettings? _settings;
    private IUser? _user;
    private string _selectedAvatarId = "";
    private SwipeListContentProvider<AvatarViewModel, string> _avatars = null!;

    public Label? UserId { get; set; }

    public Label? Username { get; set; }

    public Label? GameVersion { get; set; }

    public Button? BtnRegisterPortal { get; set; }

    public SwipeListConfig SwipeListConfig { get; set; } = null!;

    /// <summary>Shown only to players who log in with a name and a password, which all of them ask for.</summary>
    public List<SceneObject> AccountButtons { get; set; } = [];

    public Button? BtnSupport { get; set; }

    public Button? BtnImprint { get; set; }

    public Button? BtnPrivacy { get; set; }

    public Button? BtnTerms { get; set; }

    /// <summary>
    /// The view model is looked for on the tapped object and then upwards. An entry that the list
    /// has reset carries an empty Avatar, so a tap on it leaves the choice as it was.
    /// </summary>
    public void OnAvatarSelected(SceneObject entry)
    {
        if (Binder.FindViewModel(entry) is not AvatarViewModel avatar || avatar.Avatar.Length == 0)
            return;
        _selectedAvatarId = avatar.Avatar;
        ShowSelectedAvatar();
    }

    protected override void registerServices()
    {
        base.registerServices();
        _settingsManager = ServiceLocator.Get<ISettingsManager>();
        _userManager = ServiceLocator.Get<IUserManager>();
        _loca = ServiceLocator.Get<ILocalization>();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // The update delegate reads _selectedAvatarId when an entry is filled, not when the list
        // is built, so entries filled after a tap get the new choice too.
        _avatars = new SwipeListContentProvider<AvatarViewModel, string>(SwipeListConfig)
        {
            UpdateDelegate = (entry, avatar, _) => (entry.Avatar, entry.CurrentAvatarId) = (avatar, _selectedAvatarId),
            ResetDelegate = (entry, _) => entry.Avatar = "",
        };
        _avatars.UpdateData(_settingsManager.GetAvatars());
        SwipeListConfig.UpdateDataProvider(_avatars);
    }

    protected override void Init()
    {
        base.Init();
        ShowPlayer();
        // Has to follow ShowPlayer, which fetches _settings. Without a record the choice is empty
        // and the list isn't moved.
        _selectedAvatarId = _settings?.AvatarId ?? "";
        StartRoutine(ShowAvatar());
        AddSubscribtionForCleanup(_bus.Subscribe<UserNameChangedMessage>(_ => ShowPlayer()));
        AddSubscribtionForCleanup(_bus.Subscribe<ValidatedCredentialsMessage>(_ => ShowPlayer()));
    }

    protected override void DeInit()
    {
        base.DeInit();
        // After a login as somebody else the record that the window was opened with belongs to nobody here; when the game ends nobody is left to save it.
        if (_settings is null || _settings != _settingsManager.Settings || ServiceLocator.Instance is null)
            return;
        _settings.AvatarId = _selectedAvatarId;
        _settingsManager.SaveSettings(_settings);
    }

    /// <summary>
    /// Decides whether a link button is shown: "https..." and "HTTP..." pass, while an empty text
    /// or a bare word hides the button.
    /// </summary>
    private static bool IsPage(string address) => address.StartsWith("http", StringComparison.OrdinalIgnoreCase);

    private void ShowPlayer()
    {
        _settings = _settingsManager.Settings;
        _user = _userManager.User;
        // Without a user the id reads 0. The invariant culture keeps the number the same in every
        // language.
        Show(UserId, "settings_user_id", "user_id", (_user?.PaymentId ?? 0).ToString(CultureInfo.InvariantCulture));
        Show(Username, "settings_username", "username", _user?.Username ?? "");
        Show(GameVersion, "settings_game_version", "version", World.System<Device>().AppVersion);
        if (PortalLoginData.Exists())
            BtnRegisterPortal?.Object.SetActive(false);
        // False when there is no login data, and also when its password is null or empty.
        var hasPassword = Bootstrap.LoginData.LoadFromPlayerPrefs() is { Password.Length: > 0 };
        foreach (var button in AccountButtons)
            button.SetActive(hasPassword);
        BtnSupport?.Object.SetActive(IsPage(Bootstrap.Instance.GetSetting("support/site")));
        BtnImprint?.Object.SetActive(IsPage(Loca.Get("link_imprint")));
        BtnPrivacy?.Object.SetActive(IsPage(Loca.Get("link_privacy")));
        BtnTerms?.Object.SetActive(IsPage(Loca.Get("link_terms")));
    }

    /// <summary>
    /// A label that the template leaves out is skipped. Token and value go in as a pair, the value
    /// to stand where the text names the token.
    /// </summary>
    private void Show(Label? label, string key, string token, string value)
    {
        if (label != null)
            label.Text = _loca.GetString(key, [token, value]);
    }

    /// <summary>
    /// Runs from Init but lets the frame end before it marks the entries and moves the list to the
    /// chosen one.
    /// </summary>
    private IEnumerator ShowAvatar()
    {
        yield return Wait.EndOfFrame;
        ShowSelectedAvatar();
        if (_selectedAvatarId.Length > 0)
            _avatars.JumpToItem(avatar => avatar == _selectedAvatarId);
    }

    /// <summary>
    /// Reaches just the entries that exist now; the update delegate takes care of those filled
    /// later.
    /// </summary>
    private void ShowSelectedAvatar()
    {
        foreach (var entry in _avatars.GetComponents())
            entry.CurrentAvatarId = _selectedAvatarId;
    }
}

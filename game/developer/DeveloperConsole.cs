/*
 * Lets a developer set up login, server and language, and then loads the game scene. Start takes
 * over an old login, fills the form through Refresh and attaches the handlers that store each
 * change. Names and the identifier go to Preferences, the password to ProtectedStore, and server
 * and console setting to an XML file in the data folder. StartGame hands over the login at once,
 * but the language only when the next scene has its Bootstrap.
 */
using System.Collections;
using System.IO;
using System.Xml.Linq;
using Engine;
using Tuppets.App;
using Tuppets.Tutorial;

namespace Tuppets.Developer;

/// <summary>Chooses server, login and language before the game starts. Outside the editor it steps aside at once.</summary>
public class DeveloperConsole : Component
{
    private const string GameScene = "default";

    public Label versionTitle = null!;
    public InputField inputUniqueIdentifier = null!;
    public InputField inputUsername = null!;
    public InputField inputPassword = null!;
    public InputField inputServer = null!;
    public Toggle toggleConsole = null!;
    public Toggle toggleToolTip = null!;
    public Toggle _togglePortalLogin = null!;
    public DropDown _dropDownLanguage = null!;

    private XDocument xmlDocument = null!;
    private string persistentPath = "";

    /// <summary>
    /// ShowLogin keeps this in step with the visible fields. StartGame hands over name and password
    /// only while it is false.
    /// </summary>
    public static bool UseDeviceLogin { get; set; } = true;

    public static bool UsePortalLogin { get; set; }

    public static string CustomUniqueIdentifier
    {
        get => World.Current.System<Preferences>().GetText(nameof(CustomUniqueIdentifier));
        set => World.Current.System<Preferences>().Set(nameof(CustomUniqueIdentifier), value);
    }

    public static string CustomUsername
    {
        get => World.Current.System<Preferences>().GetText(nameof(CustomUsername));
        set => World.Current.System<Preferences>().Set(nameof(CustomUsername), value);
    }

    public static string CustomPassword
    {
        get => World.Current.System<ProtectedStore>().Get(nameof(CustomPassword)) ?? "";
        set => World.Current.System<ProtectedStore>().Set(nameof(CustomPassword), value);
    }

    /// <summary>
    /// Looked up anew on each access, so the nodes follow the document that Refresh loads. It must
    /// contain remote/endpoint, remote/baseurl and debug/console; a missing element ends in a null
    /// reference at its first use.
    /// </summary>
    private XElement nodeConfig => xmlDocument.Root!;

    private XElement nodeRemote => nodeConfig.Element("remote")!;

    private XElement nodeEndpoint => nodeRemote.Element("endpoint")!;

    private XElement nodeUrl => nodeRemote.Element("baseurl")!;

    private XElement nodeConsole => nodeConfig.Element("debug")!.Element("console")!;

    protected override void Awake()
    {
        if (World.Settings.IsEditor)
            return;
        Object.SetActive(false);
        World.Scenes.Load(GameScene);
    }

    protected override void Start()
    {
        var hasLogin = Bootstrap.HasOldLoginData(out var login);
        // Stored before Refresh, which fills the input fields from these properties.
        if (hasLogin)
            (CustomUsername, CustomPassword) = (login!.Name, login.Password);
        Refresh();
        // Has to follow Refresh, which sets UseDeviceLogin back to true and would undo the choice
        // of an old login.
        ShowLogin(byDevice: !hasLogin);
        versionTitle.Text = "Developer Console\n" + World.System<Device>().AppVersion;
        // StartGame turns the selected position back into a code through the same list, so the
        // options must keep its order.
        _dropDownLanguage.SetOptions(LanguageHelper.GetAvailableLanguageCodes(), LanguageHelper.GetAvailableLanguageCodes().ToList().IndexOf(LanguageHelper.GetLanguageCode()));
        (toggleToolTip.IsOn, _togglePortalLogin.IsOn) = (BaseToolTipTrigger.TRIGGER_ON_TAP, UsePortalLogin);

        // Attached after the form is filled, so that filling it here cannot store anything. A
        // later Refresh runs with the handlers in place.
        inputUniqueIdentifier.Ended += _ => ChangeUniqueIdentifier();
        inputUsername.Ended += _ => ChangeUsername();
        inputPassword.Ended += _ => ChangePassword();
        inputServer.Ended += _ => ChangeServer();
        toggleConsole.Changed += _ => ChangeConsole();
        toggleToolTip.Changed += _ => ChangeToggleTooltip();
        _togglePortalLogin.Changed += _ => ChangeTogglePortalLogin();
    }

    public void Refresh()
    {
        Object.SetActive(true);
        persistentPath = World.Settings.DataFolder + "/configDev.xml";
        UseDeviceLogin = true;
        // The packaged configDev serves until ChangeServer or ChangeConsole saves the first copy.
        // From then on the file wins, and edits to the asset don't show while it exists.
        xmlDocument = File.Exists(persistentPath) ? XDocument.Load(persistentPath) : XDocument.Parse(World.Assets.Load<TextAsset>("configDev")!.Text);
        (inputUniqueIdentifier.Text, inputUsername.Text, inputPassword.Text) = (CustomUniqueIdentifier, CustomUsername, CustomPassword);
        inputServer.Text = nodeUrl.Value;
        // Only this exact spelling switches the toggle on, and ChangeConsole writes the same one.
        toggleConsole.IsOn = nodeConsole.Value == "true";
    }

    public void ClickUseUsernamePassword() => ShowLogin(byDevice: false);

    public void ClickUseUniqueId() => ShowLogin(byDevice: true);

    public void ChangeUniqueIdentifier() => World.Log.Write("unique identifier changed to " + (CustomUniqueIdentifier = inputUniqueIdentifier.Text));

    public void ChangeUsername() => World.Log.Write("Username changed to " + (CustomUsername = inputUsername.Text));

    /// <summary>
    /// Unlike the two methods above, this writes nothing to the log, which keeps the password out
    /// of it.
    /// </summary>
    public void ChangePassword() => CustomPassword = inputPassword.Text;

    /// <summary>
    /// The endpoint is the text with the script name appended as it is, so the input has to end
    /// with a slash: "host/" becomes "host/jsonrpc.php".
    /// </summary>
    public void ChangeServer()
    {
        (nodeUrl.Value, nodeEndpoint.Value) = (inputServer.Text, inputServer.Text + "jsonrpc.php");
        xmlDocument.Save(persistentPath);
        World.Log.Write("server changed to " + inputServer.Text);
    }

    public void ChangeConsole()
    {
        nodeConsole.Value = toggleConsole.IsOn ? "true" : "false";
        xmlDocument.Save(persistentPath);
    }

    public void ChangeToggleTooltip() => BaseToolTipTrigger.TRIGGER_ON_TAP = toggleToolTip.IsOn;

    public void ChangeTogglePortalLogin() => UsePortalLogin = _togglePortalLogin.IsOn;

    public void StartGame()
    {
        if (!UseDeviceLogin && CustomPassword.Length > 0)
            Bootstrap.SetNewLoginData(CustomUsername, CustomPassword);
        // The routine below runs on this object and waits for the next scene, so the object has to
        // outlive the scene change.
        World.Scenes.Keep(Object);
        StartRoutine(HandOver(LanguageHelper.GetAvailableLanguageCodes().ElementAt(_dropDownLanguage.Value)));
        World.Scenes.Load(GameScene);
    }

    /// <summary>
    /// The input fields keep showing the old values until the next Refresh.
    /// </summary>
    public void ClickDeletePlayerPrefs() => World.System<Preferences>().DeleteAll();

    private void ShowLogin(bool byDevice)
    {
        UseDeviceLogin = byDevice;
        inputUniqueIdentifier.Object.SetActive(byDevice);
        // The portal toggle is hidden through its parent, so whatever else sits under that parent
        // goes with it.
        foreach (var control in new[] { inputUsername.Object, inputPassword.Object, _togglePortalLogin.Object.Parent! })
            control.SetActive(!byDevice);
    }

    // The game that speaks the language comes with the next scene.
    private IEnumerator HandOver(string language)
    {
        yield return Wait.Until(() => Bootstrap.Instance != null);
        Bootstrap.Instance.Language = language;
        // Having been kept across the scene change, the object has to remove itself once the
        // language is set.
        Object.Destroy();
    }
}

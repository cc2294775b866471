/*
 * Carries the game from the version check to its running state, in steps that follow from one
 * another. A valid version makes OnGameVersionValidated ask for the content location;
 * SetContentLocations, called with the addresses, starts DownloadMainManifest, which loads the
 * manifest, waits for the preload and calls Login. UserLoggedInMessage then leads to
 * InitializeAll, and AllInitializedMessage marks the game as running. Start enters this chain with
 * ValidateVersion, and ReloadGame enters it at the same point.
 */
using System.Collections;
using Engine;
using Hollbek.Animations;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Ui;

namespace Tuppets.App;

// The way from the first frame to a running game; a reload goes it again with the same services.
public partial class Bootstrap
{
    private const string DefaultManifest = "/assets/Manifests/manifest_all.xml";

    /// <summary>
    /// Stands in when no usable login is stored; Login looks at its VendorLogin and doesn't pass
    /// the name on.
    /// </summary>
    private static readonly LoginData DeviceLogin = new("Mit Gerät einloggen", "", true);

    private bool _showLoginSelection;
    private WWWResourceLoader _wwwLoader = null!;
    private Routine? _manifestDownload;

    public void SetContentLocations(string cdn, string? pathToManifest)
    {
        // Has to run before LoadInitManifest, whose download takes its timeout from _wwwLoader. A
        // reload finds the component from the last time and doesn't add a second.
        _wwwLoader = Get<WWWResourceLoader>() ?? Object.Add<WWWResourceLoader>();
        WWWResourceLoader.CdnUrl = cdn;
        _config.SetValue(cdn, "cdn/baseurl");
        _wwwLoader.Configure(_config);
        LoadInitManifest(pathToManifest);
    }

    /// <summary>Loads the content from where it was last; the login follows.</summary>
    public void LoadInitManifest(string? pathToManifest)
    {
        // One that still waits for its files would log in a second time.
        _manifestDownload?.Stop();
        _manifestDownload = StartRoutine(DownloadMainManifest(pathToManifest));
    }

    /// <summary>Begins again after a session has ended.</summary>
    public void ReloadGame()
    {
        // What would start now would be taken down with the rest.
        if (_error)
        {
            // The wait calls ReloadGame again, so _error is checked afresh. A click while the last
            // actions are being saved can thus take about LongestSaving to have an effect.
            WaitUntil(ReloadGame, () => !_error);
            return;
        }
        GC.Collect();
        // The popup may have stood for long; from now on the player waits.
        World.System<Screen>().IsLoading = World.System<Screen>().IsCovered;
        // Whatever goes wrong from here on is a fault of its own: the player hears of it and can try again.
        _attemptingRestart = false;
        // With the last text and the count cleared, a fault that comes back after the restart is
        // reported again and not taken for a repeat.
        _lastLog = null;
        _serviceLocator.GetService<ErrorLogger>().ResetErrorCount();
        _serviceLocator.GetService<IUserManager>().ValidateVersion();
    }

    private void OnGameVersionValidated(GameVersionValidatedMessage message)
    {
        if (message.VersionValid)
        {
            // The console hands over with a language.
            if (_showLoginSelection && Language == null)
                World.Log.Warn("debug/showlogin is on: the game waits for a login from the developers' console.");
            else
                _serviceLocator.GetService<IUserManager>().GetContentLocation();
            return;
        }
        const string text = "Update available.\nThe installed version is no longer supported. Please make sure, that you are using the latest version of the game.\n"
            + "It can take several hours until your appstore provides the update.";
        // This doesn't go through EndWith: _error stays as it is, no session is taken down, and
        // the button quits.
        _eventBus.Publish(new ShowPopupMessage(
            this,
            typeof(InvalidGameVersionNotification),
            [new NotificationButton("OK", _ => World.System<Device>().Quit())],
            new ErrorNotificationData { Title = "Error", Content = text }));
    }

    private IEnumerator DownloadMainManifest(string? pathToManifest)
    {
        // Both parts are joined as they stand, so a path needs its leading slash unless the
        // address ends in one. Null or empty leads to DefaultManifest.
        var url = WWWResourceLoader.CdnUrl + (string.IsNullOrEmpty(pathToManifest) ? DefaultManifest : pathToManifest);
        var request = World.System<Web>().Get(url, timeout: _wwwLoader.Timeout);
        yield return request;
        // The throw ends the routine, so neither the manifest nor the login is reached.
        if (request.IsNetworkError)
            throw new InvalidOperationException(request.Error);

        RegisterResourceLoaders();
        _serviceLocator.GetService<IManifestLoader>().LoadManifest(request.Text);
        var resources = _serviceLocator.GetService<IResourceManager>();
        // Looks once per frame; logging in earlier would start the services while content is still
        // being loaded.
        while (!resources.IsPreloadDone)
            yield return null;
        Login();
    }

    private void RegisterResourceLoaders()
    {
        var resources = _serviceLocator.GetService<IResourceManager>();
        resources.AddResourceLoader("resources", Get<ResourcesResourceLoader>() ?? Object.Add<ResourcesResourceLoader>());
        resources.AddResourceLoader("allresources", Get<AllResourcesResourceLoader>() ?? Object.Add<AllResourcesResourceLoader>());
        resources.AddResourceLoader("cdn", _wwwLoader);
        resources.AddResourceTypeHandler("animations", _serviceLocator.GetService<AnimationRepository>());
        resources.AddResourceTypeHandler("manifest", (IResourceTypeHandler)_serviceLocator.GetService<IManifestLoader>());
        resources.AddResourceTypeHandler("prefab", new PrefabTypeHandler(_serviceLocator.GetService<PrefabRepository>()));
        resources.AddResourceTypeHandler("sound", new SoundResourceTypeHandler(_serviceLocator.GetService<SoundRepository>()));
        resources.AddResourceTypeHandler("textures", new TexturesTypeHandler(_serviceLocator.GetService<CavePartsRepository>()));
    }

    private void Login()
    {
        var users = _serviceLocator.GetService<IUserManager>();
        if (PortalLoginData.LoadFromPlayerPrefs() is { } portal)
        {
            World.Log.Write("logging in with portal data");
            users.LoginWithPortalData(portal.Name, portal.Password);
            return;
        }
        World.Log.Write("logging in with default data");
        // Reached when there is no portal data, which goes first. A stored login without a
        // password becomes DeviceLogin in GetDefaultLoginData, and its VendorLogin of true leads
        // to the device login below.
        if (GetDefaultLoginData() is { VendorLogin: false } login)
            users.ValidateLogin(login.Name, login.Password, "");
        else
            users.Login("");
    }

    private static LoginData GetDefaultLoginData() => HasOldLoginData(out var stored) && !string.IsNullOrEmpty(stored!.Password) ? stored : DeviceLogin;

    private void OnLoggedIn(UserLoggedInMessage message)
    {
        _attemptingRestart = false;
        Logger.Log("user logged in");
        _serviceLocator.GetService<IInitializer>().InitializeAll();
    }

    private void OnAllInitialized(AllInitializedMessage message)
    {
        // Stays true through later reloads, as DeInitialize doesn't reset it: the back key and
        // pauses work from the first complete start on.
        _allInitialized = true;
        _serviceLocator.GetService<ISoundManager>().PlaySound("atmo_loop_neu", AmbientLoopAudioSource);
        GC.Collect();
    }
}

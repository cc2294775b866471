/*
 * Runs the start of a park as a chain: Initialize asks for the templates, their arrival fills the
 * factories and sets off RefreshPark, and the park that comes back is linked and handed to
 * HandleCompletePark. The templates have to come first, since entities are built from them.
 * Derived classes change single steps, such as where templates come from or whose park is asked
 * for. The layouts arrive separately, through Load.
 */
using System.Collections;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Asks the server for the templates and then for one park, and keeps its record.</summary>
public abstract class BaseParkManager(
    IGameEntityFactory entityFactory, IMessageBus messageBus, ParkService parkService, IEntityManager entityManager, IUserManager userManager,
    PathNetwork pathNetwork)
    : InitializableService(messageBus), IParkManager, IGraphLoader
{
    protected readonly IGameEntityFactory _entityFactory = entityFactory;
    protected readonly IEntityManager _entityManager = entityManager;
    protected readonly ParkService _parkService = parkService;
    protected readonly IUserManager _userManager = userManager;
    protected readonly PathNetwork _pathNetwork = pathNetwork;

    // Counts the sessions: what was under way when one ended must not reach the next.
    private int _session;
    private VOPark? _parkData;
    /// <summary>
    /// Waits for the next park that arrives and is then given away once.
    /// </summary>
    private Action? _currentInitializeCallback;

    public VOPark? ParkData => _parkData;

    protected virtual string UserId => _userManager.User.Id;

    protected int Session => _session;

    protected static IInitializableFactoryManager Factories => ServiceLocator.Get<IInitializableFactoryManager>();

    /// <summary>
    /// The callback is stored before anything is requested, because the answer picks it up from the
    /// field.
    /// </summary>
    public virtual void Initialize(Action? callback)
    {
        _currentInitializeCallback = callback;
        if (!InitializeTemplates())
            RequestPrototypes("");
    }

    public virtual void ExtendPark(ExtendParkResponse response)
    {
    }

    public virtual IEnumerator LoadLevels()
    {
        yield return null;
    }

    /// <summary>Reads the layouts of all objects from a content manifest.</summary>
    public void Load(IGraphSerializer element)
    {
        foreach (var gameObject in element.GetChildNodes("gameobject"))
        {
            var definition = GameObjectReader.Read(gameObject);
            Factories.ConditionallyAddGameObjectDefinition(definition.type, gameObject.GetAttribute("id", ""), definition);
        }
    }

    protected override void InitializeSelf() => LoadParkOnInit();

    protected override void DeInitializeSelf()
    {
        // Comes first, so that a park still on its way is dropped: it was asked for in session 0,
        // say, and now finds 1.
        _session++;
        // Removes from a copy of the list, as removing changes what is being walked through.
        _entityManager.RemoveEntities([.. _entityManager.GetEntities()]);
        _currentInitializeCallback = null;
        Factories?.DeInitialize();
    }

    /// <returns>False when it has asked for nothing.</returns>
    protected virtual bool InitializeTemplates() => false;

    protected virtual void LoadParkOnInit() => Initialize(null);

    protected void RequestPrototypes(string? checksum) => _parkService.getGamePrototypes.Call(getGamePrototypes_OnComplete, Logger.Log, checksum);

    /// <summary>
    /// Remembers the session at the time of asking and compares it when the answer comes. It can
    /// also be called later to load the park anew; the callback is then null unless Initialize has
    /// set another.
    /// </summary>
    protected void RefreshPark()
    {
        var session = _session;
        _parkService.getCompleteParkOfUser.Call(
            response =>
            {
                if (session == _session)
                    OnCompletePark(response);
            },
            Logger.Log,
            UserId);
    }

    protected virtual void getGamePrototypes_OnComplete(GetGamePrototypesResponse response)
    {
        Factories.HandlePrototypes(response);
        // Only the first templates of a session load the park; later ones just go to the
        // factories.
        if (!IsInitializedSelf)
        {
            IsInitializedSelf = true;
            RefreshPark();
        }
    }

    /// <summary>Takes the park over. The territory comes before the ground, which asks it what is open.</summary>
    protected virtual void HandleCompletePark(GetCompleteParkOfUserResponse response, Action? callback)
    {
        _parkData = response.park;
        ServiceLocator.Get<IExtensionManager>().SetPark(_parkData);
        _pathNetwork.Init();
        ParkLinks.LinkEquipment(_parkData);
    }

    private void OnCompletePark(GetCompleteParkOfUserResponse? response)
    {
        if (response?.park is not { } park)
        {
            Logger.Log("The server has sent no park.", LogLevel.Error);
            return;
        }
        // The slots are linked before anything is built from the record.
        ParkLinks.LinkSlots(park);
        // Chambers are only created while the player's own park is shown, not on a visit.
        if (ServiceLocator.Get<IInstanceManager>().IsOwn)
            ParkLinks.CreateChambers(park);
        // Cleared before the park is handled, so that a callback set during the handling is not
        // lost and this one does not run for a later refresh.
        var callback = _currentInitializeCallback;
        _currentInitializeCallback = null;
        HandleCompletePark(response, callback);
    }
}

/*
 * Switches the game between the player's own park and a friend's. The own instance is made once,
 * in the constructor; a friend's is made for a visit and disposed when that ends. Bus messages ask
 * for the switches, and Switching turns a request away while another is under way. Current changes
 * before the new levels are loaded. ParkSwitchedMessage follows once a friend's park stands, but
 * on the way home it goes out before the own levels are loaded again.
 */
using System.Collections;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Friends;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Park;

/// <summary>
/// Holds the player's park for the whole run and a friend's park during a visit. In the start-up it stands for the own
/// park's manager, and is ready as soon as that one has the templates.
/// </summary>
public class InstanceManager : IInstanceManager, IInitializable, IProvidesGraphLoader
{
    private readonly IMessageBus _messageBus;
    private readonly IGameEntityFactory _entityFactory;
    private readonly ParkService _parkService;
    private readonly IUserManager _userManager;
    private readonly ICoroutineStarter _coroutineStarter;
    private readonly ILevelLoader _levelLoader;
    /// <summary>
    /// Stays set when its level is destroyed, so read it through the property, which gives none for
    /// a dead one.
    /// </summary>
    private FocusAndSpawnComponent? _focusAndSpawnComponent;

    public InstanceManager(
        IMessageBus messageBus, IGameEntityFactory entityFactory, ParkService parkService, IUserManager userManager, ICoroutineStarter coroutineStarter,
        ILevelLoader levelLoader)
    {
        _messageBus = messageBus;
        _entityFactory = entityFactory;
        _parkService = parkService;
        _userManager = userManager;
        _coroutineStarter = coroutineStarter;
        _levelLoader = levelLoader;
        // CreateOwn passes on the fields set above, and the handlers subscribed below read Own and
        // Current, so the order matters.
        Own = CreateOwn();
        Current = Own;
        _ = messageBus.Subscribe<SwitchToFriendParkMessage>(OnSwitchToFriend);
        _ = messageBus.Subscribe<SwitchToOwnParkMessage>(OnSwitchToOwn);
        _ = messageBus.Subscribe<LevelLoadedMessage>(OnLevelLoaded);
    }

    public Instance Own { get; }

    public Instance? Friend { get; private set; }

    public Instance Current { get; private set; }

    public bool IsOwn => Current == Own;

    public bool Switching { get; private set; }

    public FocusAndSpawnComponent? FocusAndSpawnComponent => _focusAndSpawnComponent.Alive();

    public int PriorityNum => 4;

    public InitPriority Priority => InitPriority.Init;

    public bool IsInitialized => Own.ParkManager.IsInitialized;

    /// <summary>
    /// The own park's manager must also be a graph loader, or the cast throws.
    /// </summary>
    IGraphLoader? IProvidesGraphLoader.GraphLoader => (IGraphLoader)Own.ParkManager;

    public Cell? GetFocusCell() => FocusAndSpawnComponent?.FocusCell;

    public void Initialize() => Own.ParkManager.Initialize();

    /// <summary>A session can end during a visit; the next one starts at home.</summary>
    public void DeInitialize()
    {
        if (Friend is { } friend)
        {
            // Clears Friend, which is why the friend is held in a local. Listeners then find
            // Current at home already, and the friend's instance isn't disposed until they have
            // heard of the switch.
            GoHome();
            _messageBus.Publish(new ParkSwitchedMessage(friend, Own, this, true));
            friend.ParkManager.DeInitialize();
            friend.Dispose();
        }
        // Also tells a Return that still waits for its levels to stop without calling its
        // callback.
        Switching = false;
        Own.ParkManager.DeInitialize();
    }

    public void InitPhase(InitPriority phase)
    {
    }

    private void OnSwitchToFriend(SwitchToFriendParkMessage message)
    {
        // A request during a switch is dropped, and its callback is not called.
        if (Switching)
            return;
        Switching = true;
        LetGo();
        Focus();
        // Usually the own park, but another friend's when a visit leads straight to the next. The
        // callback below needs it after Current has changed, and disposes it unless it is the own
        // one, which is kept for the whole run.
        var old = Current;
        var friend = CreateFriend(message.UserId);
        Friend = friend;
        // Set before the loading starts, so that whoever asks for the current park meanwhile gets
        // the one that is being built.
        Current = friend;
        _messageBus.Publish(new HideAllPinsMessage(this, null));
        friend.ParkManager.Initialize(() =>
        {
            _messageBus.Publish(new ParkSwitchedMessage(old, friend, this, false));
            if (old != Own)
                old.Dispose();
            // Cleared before the callback, so that this may ask for the next switch at once.
            Switching = false;
            message.Callback?.Invoke();
        });
    }

    private void OnSwitchToOwn(SwitchToOwnParkMessage message)
    {
        if (Switching)
            return;
        // Already at home: nothing is loaded, and the caller gets its answer at once.
        if (Friend is not { } friend)
        {
            message.Callback?.Invoke();
            return;
        }
        Switching = true;
        LetGo();
        Focus();
        GoHome();
        _messageBus.Publish(new ParkSwitchedMessage(friend, Own, this, true));
        friend.Dispose();
        // The own entities were kept during the visit, so only the levels have to be loaded again.
        // Switching stays true until Return is through.
        _coroutineStarter.StartCoroutine(Return(message.Callback));
    }

    private IEnumerator Return(Action? callback)
    {
        yield return Own.ParkManager.LoadLevels();
        // DeInitialize has ended the session while the levels were loading; neither the callback
        // nor the window belongs to the next one.
        if (!Switching)
            yield break;
        Switching = false;
        callback?.Invoke();
        _messageBus.Publish(new Navigate(this, typeof(FriendsWindow), NavigateAction.Show, WindowMode.RessourcesUsable, null, false));
    }

    // Whatever the player is about to place or to send somewhere belongs to the park that is left.
    private static void LetGo()
    {
        EmployeeDataProvider.CurrentSelected?.Selected = false;
        ServiceLocator.Get<IInputManager>().StopInputMode(InputModeStop.Cancel);
    }

    private void GoHome()
    {
        Friend = null;
        Current = Own;
        // The extension manager is given the own park again. Before the server has sent that one
        // there is nothing to give.
        if (Own.ParkManager.ParkData is { } park)
            ServiceLocator.Get<IExtensionManager>().SetPark(park);
    }

    private void OnLevelLoaded(LevelLoadedMessage message)
    {
        // A level without such a component leaves the former one in force, so of several levels
        // the last that has one decides.
        if (message.Level?.GetBelow<FocusAndSpawnComponent>() is { } found)
        {
            _focusAndSpawnComponent = found;
            Focus();
        }
    }

    private void Focus()
    {
        // At the start of a switch this is still the cell of the old level; OnLevelLoaded calls
        // again when a new one brings its own.
        if (GetFocusCell() is { } cell)
            _messageBus.Publish(new FocusMessage(cell, this, false));
    }

    private Instance CreateOwn()
    {
        // The manager and the instance must share these two objects: the manager fills them, and
        // the instance disposes them.
        var (entities, paths) = (new EntityManager(_messageBus), new PathNetwork());
        var manager = new TuppetsParkManager(
            _entityFactory, _messageBus, _parkService, entities, _userManager, paths, _coroutineStarter, _levelLoader);
        return new Instance(entities, manager, paths, true);
    }

    private Instance CreateFriend(string userId)
    {
        // As for the own park, but with a silent entity manager and the id of the user whose park
        // is loaded.
        var (entities, paths) = (new SilentEntityManager(_messageBus), new PathNetwork());
        var manager = new FriendParkManager(
            _entityFactory, _messageBus, _parkService, entities, _userManager, paths, _coroutineStarter, _levelLoader, userId);
        return new Instance(entities, manager, paths, false);
    }
}
